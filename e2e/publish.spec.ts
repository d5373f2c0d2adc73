import { expect, test } from './test'

const pictures = ['001', '002'].map((name) => `backend/media/pictures/${name}.webp`)

test('pictures become a post, and what was begun is offered again after a reload', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/publish')
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('Add image/video').click()
  await (await chooser).setFiles(pictures)
  await expect(page.getByText('2/20')).toBeVisible()
  const caption = page.getByRole('textbox', { name: /^Share your/ })
  await caption.fill('Half a thought')

  await page.reload()
  await page.getByRole('button', { name: 'Load Draft' }).click()
  await expect(caption).toHaveValue('Half a thought')
  await expect(page.getByText('2/20')).toBeVisible()

  backend.advance(9000)
  const publish = page.getByRole('button', { name: 'Publish Work' })
  await expect(publish).toBeEnabled()
  await publish.dblclick()
  await expect(page).toHaveURL(/\/en\/personal/)
  const sent = backend.received('POST /posts')
  expect(sent).toHaveLength(1)
  expect(sent[0]).toMatchObject({
    status: 200,
    body: { contentType: 'carousel', content: 'Half a thought', visibility: 'public' },
  })
})
