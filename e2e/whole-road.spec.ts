import type { Page } from '@playwright/test'
import { expect, test } from './test'

test.use({ actionTimeout: 15_000 })

const DAY = 86_400_000

const follow = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first()

/** Writes a prompt, waits for the result and takes it along to the form that publishes it. */
async function make(page: Page, prompt: string, later: () => void) {
  await page.getByLabel('Prompt').fill(prompt)
  await follow(page, /^Generate/).click()
  await expect(page.getByRole('article', { name: prompt })).toBeVisible()
  later()
  await page.getByRole('tab', { name: /^Records/ }).click()
  const card = page.getByRole('article', { name: prompt })
  await card.getByRole('button', { name: 'View' }).click()
  await follow(page, 'Publish').click()
}

async function publish(page: Page, text: string) {
  await page.getByRole('textbox', { name: /^Share your/ }).fill(text)
  const send = page.getByRole('button', { name: 'Publish Work' })
  await expect(send).toBeEnabled()
  await send.click()
  await expect(page).toHaveURL(/\/en\/personal/)
}

test("from a friend's link to a farewell", async ({ page, backend, openAs }) => {
  test.slow()
  const friend = await openAs('ingrid.s')

  await test.step("come by a friend's link, and look around first", async () => {
    await friend.context().grantPermissions(['clipboard-read', 'clipboard-write'])
    await friend.goto('/en/personal/share')
    await friend.getByRole('button', { name: '复制' }).last().click()
    await page.goto(await friend.evaluate(() => navigator.clipboard.readText()))
    await page.getByRole('dialog').getByRole('button', { name: /close/i }).click()
    await page.getByRole('link', { name: 'Works Wall' }).click()
    await page.getByRole('link', { name: 'Explore' }).click()
    await expect(page.getByRole('article').first()).toBeVisible()
  })

  await test.step('sign up and verify the address', async () => {
    await page.getByRole('link', { name: 'Create' }).click()
    await follow(page, 'Register').click()
    await page.getByLabel('Username', { exact: true }).fill('river_otter')
    await page.getByLabel('Set password', { exact: true }).fill('secret123')
    await page.getByRole('button', { name: 'Sign up', exact: true }).click()
    const dialog = page.getByRole('dialog', { name: '验证邮箱' })
    await dialog.getByRole('textbox').first().fill('otter@example.com')
    await dialog.getByRole('button', { name: '立即验证' }).click()
    await page.getByLabel('请输入验证码').fill('123456')
    await page.getByRole('button', { name: '完成验证' }).click()
    await expect(page.getByText('恭喜你，绑定成功')).toBeVisible()
  })

  await test.step('check in', async () => {
    await follow(page, '领取奖励').click()
    await expect(page.getByRole('dialog')).toBeHidden()
    await follow(page, 'Daily check-in').click()
    await expect(page.getByText('Earned 3 coins')).toBeVisible()
    await follow(page, 'Got it').click()
    await page.mouse.click(5, 5)
  })

  await test.step('make a picture and publish it', async () => {
    // New accounts may post after a day.
    backend.advance(DAY)
    await page.clock.setSystemTime(Date.now() + DAY)
    await follow(page, 'Words to picture').click()
    await make(page, 'A lighthouse in the rain', () => backend.advance(60_000))
    await follow(page, 'I Understand').click()
    await expect(page.getByRole('dialog')).toBeHidden()
    await publish(page, 'My first light')
  })

  await test.step('top up for a clip, and publish it too', async () => {
    await page.getByRole('link', { name: 'Create' }).click()
    await page
      .getByRole('group', { name: /^Top-up/ })
      .getByRole('button')
      .first()
      .click()
    await follow(page, /^Pay ¥/).click()
    await page.getByRole('button', { name: /^Paid/ }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Completed' }).click()
    await expect(page.getByText('Payment successful!')).toBeVisible()
    await follow(page, 'Back').click()
    await follow(page, 'Words to video').click()
    await make(page, 'Waves under the moon', () => backend.advance(600_000))
    await publish(page, 'My first waves')
  })

  await test.step('be liked and answered', async () => {
    await friend.goto('/en/community/search?q=My+first+light')
    await friend.getByRole('article').getByRole('button', { name: 'My first light' }).click()
    const viewer = friend.getByRole('dialog').last()
    await viewer.getByRole('button', { name: /^Likes/ }).click()
    await friend.getByRole('textbox', { name: 'Share your thoughts' }).fill('What a night!')
    await friend.keyboard.press('Enter')
    await expect(friend.getByText('What a night!')).toBeVisible()
  })

  await test.step('find out about it', async () => {
    await page.goto('/en/notifications')
    await expect(follow(page, 'Ingrid Solberg likes your post')).toBeVisible()
    await follow(page, 'Ingrid Solberg commented').click()
    const viewer = page.getByRole('dialog', { name: 'Media viewer' })
    await expect(viewer.getByText('What a night!')).toBeVisible()
  })

  await test.step('meet in the official group', async () => {
    for (const person of [friend, page]) {
      await person.goto('/en/creation')
      await follow(person, /^(Join official group|Contact official support)$/).click()
      await follow(person, /Join now/).click()
    }
    const write = page.getByRole('textbox', { name: 'Message' })
    await write.fill('Thank you, Ingrid')
    await write.press('Enter')
    await expect(friend.getByText('Thank you, Ingrid').last()).toBeVisible()
  })

  await test.step('change the language', async () => {
    await page.goto('/en/personal/settings/language')
    await follow(page, 'Português (Brasil)').click()
    await follow(page, 'Save').click()
    await expect(page).toHaveURL('/pt-br/personal/settings/language')
  })

  await test.step('say farewell', async () => {
    await page.goto('/en/personal/settings')
    await follow(page, 'Delete account').click()
    await page.getByLabel('Account password').fill('secret123')
    await page.keyboard.press('Enter')
    await expect(page.getByText('Account deleted')).toBeVisible()
    await friend.goto('/en/community/search?q=My+first+light')
    await expect(friend.getByText('No content found for "My first light"')).toBeVisible()
  })
})
