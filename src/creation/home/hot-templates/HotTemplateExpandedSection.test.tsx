/*
 * Tests how the section adds rows downwards and how a row adds cards sideways. Intersections and
 * element widths are faked, because the test DOM has no layout to measure. Rendering the section
 * again after an unmount stands for a step back.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { fakeIntersections } from '#/test/fakeIntersections'
import HotTemplateExpandedSection from './HotTemplateExpandedSection'

/**
 * Builds new arrays at each call. The section and its rows compare lists by identity, so even
 * equal contents count as a new list.
 */
const categoriesOf = (rows: number, tools = 1) =>
  Array.from({ length: rows }, (_, row) => ({
    id: `c${row}`,
    label: `Row ${row}`,
    items: Array.from({ length: tools }, (_, tool) => ({
      id: `${row}-${tool}`,
      title: `Tool ${row}-${tool}`,
      cover: '/a.webp',
      categoryId: `c${row}`,
    })),
  }))

const section = (categories: ReturnType<typeof categoriesOf>) => (
  <HotTemplateExpandedSection
    categories={categories}
    moreLabel="More"
    onItemClick={() => {}}
    onMoreClick={() => {}}
  />
)
const rows = () => screen.getAllByRole('heading').length

test('rows come four at a time, and a new list starts again', async () => {
  const view = fakeIntersections()
  const { container, rerender } = render(section(categoriesOf(10)), {
    wrapper: MemoryRouter,
  })
  const sentinel = () => container.querySelector('.sentinel')
  expect(rows()).toBe(4)
  // It is still in view below the next four, and so the last two come as well.
  await view.show(sentinel()!)
  // The count goes from 4 to 8 to 12, and 12 is no longer below 10, so the sentinel goes.
  expect([rows(), sentinel()]).toEqual([10, null])
  rerender(section(categoriesOf(9)))
  expect(rows()).toBe(4)
})

test('a row draws the cards that fit, and all of them once its end is reached, also after a step back', () => {
  fakeIntersections()
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(343)
  vi.spyOn(HTMLElement.prototype, 'scrollWidth', 'get').mockReturnValue(500)
  const cardWidth = vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(103)
  const open = () => render(section(categoriesOf(1, 12)), { wrapper: MemoryRouter })
  const { container, unmount } = open()
  const cards = () => screen.getAllByText(/^Tool/).length
  // (343 + 80 + 10) / (103 + 10) is 3.8, rounded up to 4 cards.
  expect(cards()).toBe(4)

  cardWidth.mockReturnValue(200)
  fireEvent(window, new Event('resize'))
  // Wider cards: 433 / 210 is 2.1, rounded up to 3.
  expect(cards()).toBe(3)

  const strip = container.querySelector('.strip')!
  // 500 - 343 - 120 leaves 37 pixels to the end, within the row's threshold of 50.
  strip.scrollLeft = 120
  fireEvent.scroll(strip)
  expect(cards()).toBe(12)

  unmount()
  const back = open()
  expect([cards(), back.container.querySelector('.strip')!.scrollLeft]).toEqual([12, 120])
  back.rerender(section(categoriesOf(1, 12)))
  // The expanded list is not this new one, so the row is back to the 3 that fit.
  expect(cards()).toBe(3)
})
