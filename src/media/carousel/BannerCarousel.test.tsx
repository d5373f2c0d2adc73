import { act, fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { fakeIntersections } from '#/test/fakeIntersections'
import { BannerCarousel } from './BannerCarousel'

const onSlideClick = vi.fn()
const slidesOf = (count: number, extension = 'webp') =>
  Array.from({ length: count }, (_, place) => ({
    id: `s${place}`,
    backgroundSrc: `/${place}.${extension}`,
    title: `Slide ${place}`,
  }))

async function open(slides = slidesOf(6), isScrolling = false) {
  vi.useFakeTimers()
  const view = fakeIntersections()
  const carousel = (list: typeof slides, scrolling = false) => (
    <BannerCarousel
      slides={list}
      isScrolling={scrolling}
      heightClassName="frame"
      onSlideClick={onSlideClick}
    />
  )
  const { container, rerender } = render(carousel(slides, isScrolling))
  const frame = container.querySelector('.frame')!
  await view.show(frame)
  return {
    container,
    frame,
    show: (...props: Parameters<typeof carousel>) => rerender(carousel(...props)),
  }
}

const active = () => screen.getByRole('tab', { selected: true }).getAttribute('aria-label')
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const swipe = (frame: Element, by: number) => {
  fireEvent.pointerDown(frame, { pointerId: 1, clientX: 200 })
  fireEvent.pointerMove(frame, { pointerId: 1, clientX: 200 + by })
  fireEvent.pointerUp(frame, { pointerId: 1 })
  fireEvent.click(screen.getAllByRole('button')[0]!)
}

beforeEach(() => useUIStore.getState().setIsDesktop(false))

test('only the slide in view and its neighbours load', async () => {
  const { container, show } = await open()
  const loaded = () =>
    [...container.querySelectorAll('img')].flatMap((image, place) =>
      image.getAttribute('src') ? [place] : [],
    )
  expect(loaded()).toEqual([0, 1, 5])
  fireEvent.click(screen.getByLabelText('第 4 张'))
  expect(loaded()).toEqual([2, 3, 4])
  // A shorter list starts again, and three slides all load.
  show(slidesOf(3))
  expect([active(), loaded()]).toEqual(['第 1 张', [0, 1, 2]])
})

test('slides turn by themselves, a full time after the last touch', async () => {
  await open()
  wait(4000)
  fireEvent.click(screen.getByLabelText('第 6 张'))
  wait(4999)
  expect(active()).toBe('第 6 张')
  wait(1)
  expect(active()).toBe('第 1 张')
})

test('the slide that the keyboard is on stays', async () => {
  await open()
  const slide = screen.getByRole('button', { name: /Slide 0/ })
  act(() => slide.focus())
  wait(20_000)
  expect(active()).toBe('第 1 张')
  fireEvent.keyDown(slide, { key: ' ' })
  expect(onSlideClick).toHaveBeenLastCalledWith(expect.objectContaining({ id: 's0' }), 0)
  act(() => slide.blur())
  wait(5000)
  expect(active()).toBe('第 2 张')
})

test.each([
  [-48, '第 2 张', 0],
  [48, '第 6 张', 0],
  [-47, '第 1 张', 0],
  [5, '第 1 张', 1],
])('a swipe of %i px leads to %s with %i clicks', async (by, place, clicks) => {
  onSlideClick.mockClear()
  const { frame } = await open()
  swipe(frame, by)
  expect(active()).toBe(place)
  expect(onSlideClick).toHaveBeenCalledTimes(clicks)
})

test('a clip waits for the end of scrolling, and is freed when it is gone', async () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  const { container, show } = await open(slidesOf(1, 'mp4'), true)
  const video = container.querySelector('video')!
  expect(play).not.toHaveBeenCalled()
  show(slidesOf(1, 'mp4'))
  expect(play).toHaveBeenCalledOnce()
  expect(screen.queryByRole('tablist')).toBeNull()
  show(slidesOf(1))
  expect(video.getAttribute('src')).toBeFalsy()
})
