/*
 * Visits the topic and competition tabs of the community page and checks where their buttons lead
 * and what a step back finds. The join buttons are expected to appear only after scrolling down,
 * so the tests look for them hidden first and then fully in view. A last test narrows a caption in
 * the page to see how its lines break.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './test'

// A pane that still slides in makes the clicks scroll the page.
test.use({ contextOptions: { reducedMotion: 'reduce' } })

const tab = (page: Page, name: string) => page.getByRole('tab', { name })

for (const width of [390, 1280]) {
  test(`a topic leads to its posts and back, ${width} px wide`, async ({ page, signIn }) => {
    await page.setViewportSize({ width, height: 844 })
    await signIn()
    await page.goto('/en/community?tab=topic')
    const join = page.getByRole('button', { name: 'Join Topic' })
    await page.getByRole('button', { name: /^#Deep blue/ }).click()
    await tab(page, 'Popular').click()
    await expect(join).toBeHidden()

    // The viewer lies over the pane, which is then as it was.
    const post = page
      .getByRole('article')
      .filter({ has: page.getByText('Video') })
      .last()
    await post.scrollIntoViewIfNeeded()
    await expect(join).toBeInViewport({ ratio: 1 })
    await post.getByRole('button').first().click()
    await expect(page).toHaveURL(/media-viewer\?source=topic-tag-posts.*tagSort=hot/)
    await page.goBack()
    await expect(post).toBeInViewport()

    await join.click()
    await expect(page.getByRole('heading', { name: '#Deep blue' })).toBeVisible()
    const like = page.getByRole('button', { name: /^Likes/ }).first()
    // Either state will do as a start: the click must turn it, and the reload must keep it turned.
    const before = await like.getAttribute('aria-pressed')
    await like.click()
    await expect(like).not.toHaveAttribute('aria-pressed', String(before))
    // Waits until the button is free again, since a reload could cut off a like that is still
    // being saved.
    await expect(like).toHaveAttribute('aria-disabled', 'false')
    await page.reload()
    await expect(like).not.toHaveAttribute('aria-pressed', String(before))
  })
}

test('a competition shows its entries, its rules and the way in', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/community?tab=competition')
  const join = page.getByRole('button', { name: 'Join Now' })
  await expect(page.getByRole('heading', { name: /^Postcards from nowhere/ })).toBeVisible()
  await expect(join).toBeHidden()
  await page.getByRole('heading', { name: 'Past Competition Review' }).scrollIntoViewIfNeeded()
  await expect(join).toBeInViewport({ ratio: 1 })
  // No other tab has this bar.
  await tab(page, 'Dynamic').click()
  await expect(join).toBeHidden()
  await tab(page, 'Competition').click()

  await tab(page, 'My Entries').click()
  await expect(page.getByRole('article').first()).toContainText('Postcards from nowhere')
  await page.getByRole('link', { name: 'Reward Rules' }).click()
  await expect(page.getByRole('heading', { name: 'Ranking Formula' })).toBeVisible()
  await page.goBack()
  // Ongoing is expected to be selected on return, although My Entries was chosen before the rules
  // were opened.
  await expect(tab(page, 'Ongoing')).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('heading', { name: 'Past Competition Review' }).scrollIntoViewIfNeeded()
  await join.click()
  await expect(page).toHaveURL('/en/publish?from=competition')
})

test('a short caption does not end with a single word', async ({ page }) => {
  await page.goto('/en/community?tab=topic')
  const caption = page.getByText('Somebody please score this.').first()
  const lineEnds = await caption.evaluate((element) => {
    const words = document.createRange()
    // Stretches one shared range from the start of one word to the end of another and measures it
    // at once. It relies on the caption's first child being the text itself.
    const boxOf = (start: string, end: string) => {
      const text = element.firstChild as Text
      words.setStart(text, text.data.indexOf(start))
      words.setEnd(text, text.data.indexOf(end) + end.length)
      return words.getBoundingClientRect()
    }
    // On one line first, so that the width of 'Somebody please score' can be measured. With only 2
    // px added, 'this.' no longer fits, and ordinary wrapping would leave it alone on the second
    // line.
    element.style.whiteSpace = 'nowrap'
    element.style.width = `${boxOf('Somebody', 'score').width + 2}px`
    element.style.whiteSpace = ''
    return ['score', 'this'].map((word) => boxOf(word, word).bottom)
  })
  // Equal bottoms mean that 'score' has moved down to keep 'this' company.
  expect(lineEnds[0]).toBe(lineEnds[1])
})
