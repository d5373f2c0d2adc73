import { expect, test } from './test'

for (const width of [390, 1280]) {
  test.describe(`${width} px wide`, () => {
    test.use({ viewport: { width, height: 844 } })

    test('the ranking is as it was after a visit to a creator', async ({
      page,
      signIn,
      backend,
    }) => {
      await signIn()
      await page.goto('/en/community?tab=creator')
      await page.getByRole('button', { name: 'Previous Ranking' }).click()
      const stranger = page.getByRole('button', { name: /^\+ Follow / }).nth(6)
      const name = (await stranger.getAttribute('aria-label'))!.slice('+ Follow '.length)
      await stranger.click()
      const followed = page.getByRole('button', { name: `✓ Following ${name}` })
      await expect(followed).toBeVisible()
      const asked = () => backend.received('GET /creators/leaderboard/growth').length
      expect(asked()).toBe(2)

      await page.getByRole('listitem').getByRole('button', { name, exact: true }).click()
      await expect(page).toHaveURL(/\/personal\/user/)
      await page.goBack()
      await expect(followed).toBeInViewport()
      await expect(page.getByRole('button', { name: 'Current Ranking' })).toBeAttached()
      expect(asked()).toBe(2)
    })

    test('the plaza is as it was after a visit to an author', async ({ page, signIn, backend }) => {
      await signIn()
      await page.goto('/en/community?tab=dynamic')
      await expect(page.getByText('最新关注')).toBeVisible()
      const posts = page.getByRole('article')
      await expect(posts.first()).toBeVisible()
      await page.getByRole('tab', { name: 'Image' }).click()
      // One's own posts lead to no profile.
      const author = page.locator('button:has(img)')
      const post = posts.filter({ has: author }).nth(13)
      await expect(async () => {
        await posts.last().scrollIntoViewIfNeeded()
        await expect(post).toBeAttached({ timeout: 500 })
      }).toPass()
      await post.scrollIntoViewIfNeeded()
      const words = await post.innerText()
      const firstPages = () =>
        backend.received('GET /feed/plaza').filter(({ query }) => query.page === '1').length

      await post.locator(author).click()
      await expect(page).toHaveURL(/\/personal\/user/)
      await page.goBack()
      // By its words: other cards around it may be drawn by now.
      const isInView = () =>
        posts.evaluateAll((cards, words) => {
          const seen = cards.filter((card) => (card as HTMLElement).innerText === words)
          const { top = Infinity, bottom = 0 } = seen[0]?.getBoundingClientRect() ?? {}
          return top < innerHeight && bottom > 0
        }, words)
      await expect.poll(isInView).toBe(true)
      await page.getByRole('tab', { name: 'Video' }).click()
      await expect(posts.first()).toBeVisible()
      expect(firstPages()).toBe(2)
    })
  })
}
