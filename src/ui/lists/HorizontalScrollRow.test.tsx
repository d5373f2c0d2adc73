import { fireEvent, render, screen, within } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import HorizontalScrollRow from './HorizontalScrollRow'

/** A row 400 px wide over the given width of items. */
function openRow(scrollWidth: number) {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(400)
  vi.spyOn(HTMLElement.prototype, 'scrollWidth', 'get').mockReturnValue(scrollWidth)
  const onReachEnd = vi.fn()
  const { container } = render(
    <HorizontalScrollRow innerClassName="strip" onReachEnd={onReachEnd}>
      <i />
    </HorizontalScrollRow>,
  )
  const strip = container.querySelector('.strip')!
  const scrollTo = (left: number) => {
    strip.scrollLeft = left
    fireEvent.scroll(strip)
  }
  const arrows = () =>
    within(container)
      .queryAllByRole('button')
      .map((arrow) => arrow.getAttribute('aria-label'))
  return { onReachEnd, strip, scrollTo, arrows }
}

test('arrows show where there is more', () => {
  const { scrollTo, arrows, strip } = openRow(1000)
  const scrollBy = vi.spyOn(strip, 'scrollBy').mockImplementation(() => {})
  scrollTo(2)
  expect(arrows()).toEqual(['Scroll right'])
  scrollTo(3)
  expect(arrows()).toEqual(['Scroll left', 'Scroll right'])
  fireEvent.click(screen.getByLabelText('Scroll left'))
  expect(scrollBy).toHaveBeenCalledWith({ left: -340, behavior: 'smooth' })
  scrollTo(598)
  expect(arrows()).toEqual(['Scroll left'])
})

test('the end is told when it comes near, and never of a row that fits', () => {
  const long = openRow(1000)
  long.scrollTo(551)
  expect(long.onReachEnd).not.toHaveBeenCalled()
  long.scrollTo(552)
  expect(long.onReachEnd).toHaveBeenCalledOnce()
  const short = openRow(402)
  short.scrollTo(2)
  expect([short.onReachEnd.mock.calls, short.arrows()]).toEqual([[], []])
})
