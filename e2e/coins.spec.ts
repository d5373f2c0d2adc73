import { expect, test } from './test'

const DAY = 86_400_000

test('a month of check-ins pays what it promises, and the history accounts for it', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/community')
  // Typed over a page of ours, which a step back would load anew.
  await page.goto('/en/daily-checkin')
  const news = page.getByRole('dialog').filter({ hasText: 'Got it' })
  const modal = page.getByRole('dialog').filter({ hasText: 'days in a row' })
  const understand = () => news.getByRole('button', { name: 'Got it' }).click()

  await expect(news).toContainText('Earned 3 coins')
  await understand()
  await expect(page).toHaveURL(/\/en\/creation/)
  await modal.getByRole('button', { name: 'Make up now' }).click()
  await expect(news).toContainText('Make-up check-in successful')
  await understand()
  await expect(modal).toContainText('Signed in 6 days in a row')

  for (let day = 7; day <= 28; day += 1) {
    await page.mouse.click(5, 5)
    await expect(modal).toBeHidden()
    // The clock of the browser stays behind: the backend counts the days.
    backend.advance(DAY)
    await page.getByRole('button', { name: 'Daily check-in' }).click()
    const coins = day === 28 ? 91 : day % 7 ? 3 : 23
    await expect(news).toContainText(`arned ${coins} coins`)
    if (day === 28) await expect(news).toContainText('28-day check-in completed')
    await understand()
  }

  await page.goto('/en/creation')
  await page.goto('/en/credits/history')
  const rows = page.getByRole('listitem')
  await expect(rows.first()).toContainText('+91')
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded()
    await expect(page.getByText('No more to load')).toBeVisible({ timeout: 500 })
  }).toPass()
  const sum = (await rows.allInnerTexts())
    .map((row) => Number(/^[+-][\d,]+$/m.exec(row)![0].replace(',', '')))
    .reduce((all, coins) => all + coins)
  await expect(page.getByRole('button', { name: 'Top up' })).toContainText(sum.toLocaleString('en'))
})
