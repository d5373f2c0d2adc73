import { act, fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { LazyMedia } from './LazyMedia'
import { FixedShape } from '#/media/picture/useMediaAspectPadding'

/** `see(1)` puts every watched box fully on the screen, `see(0)` far from it. */
let see: (ratio: number) => void
beforeEach(() => {
  const watching = new Set<(entries: object[]) => void>()
  see = (ratio) =>
    act(() =>
      watching.forEach((report) =>
        report([{ isIntersecting: ratio > 0, intersectionRatio: ratio }]),
      ),
    )
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private report: (entries: object[]) => void) {}
      observe = () => watching.add(this.report)
      disconnect = () => watching.delete(this.report)
    },
  )
})
const media = () => document.querySelector<HTMLImageElement & HTMLVideoElement>('img, video')

test('a picture exists only near the screen and keeps its place', () => {
  const onLoad = vi.fn()
  const { container } = render(<LazyMedia src="https://cdn.test/lazy.png" onLoad={onLoad} />)
  const box = container.firstElementChild as HTMLElement
  expect(media()).toBeNull()
  expect(box.style.minHeight).toBe('300px')

  see(1)
  Object.defineProperties(media()!, { naturalWidth: { value: 400 }, naturalHeight: { value: 200 } })
  fireEvent.load(media()!)
  expect(onLoad).toHaveBeenCalledOnce()
  expect(box.style.cssText).toBe('')

  see(0)
  expect(media()).toBeNull()
  expect(box.style.getPropertyValue('--shape')).toBe('2')
})

test('in a card that people see, a late picture keeps to the place that was kept free', () => {
  const { container } = render(
    <FixedShape value>
      <LazyMedia src="https://cdn.test/late.png" loadingHeight={120} />
    </FixedShape>,
  )
  see(1)
  Object.defineProperties(media()!, { naturalWidth: { value: 400 }, naturalHeight: { value: 900 } })
  fireEvent.load(media()!)
  expect((container.firstElementChild as HTMLElement).style.cssText).toBe('height: 120px;')
})

test('a picture that fails is asked for again as often as wanted, then leaves its box empty, as large as it was', () => {
  const card = (isSeen: boolean) => (
    <FixedShape value={isSeen}>
      <LazyMedia src="https://cdn.test/gone.png?v=1" maxImageRetries={2} />
    </FixedShape>
  )
  const { container, rerender } = render(card(false))
  see(1)
  const asked = [0, 1, 2].map(() => {
    const { src } = media()!
    fireEvent.error(media()!)
    return src.replace(/.*gone/, '')
  })
  expect(asked).toEqual(['.png?v=1', '.png?v=1&_retry=1', '.png?v=1&_retry=2'])
  expect(media()).toBeNull()
  const box = container.firstElementChild as HTMLElement
  expect(box.style.minHeight).toBe('300px')
  rerender(card(true))
  expect(box.style.height).toBe('300px')
})

test('what nobody can identify is said, without an endless wait', async () => {
  vi.stubGlobal(
    'fetch',
    vi.fn(() => Promise.resolve(new Response(null, { headers: { 'content-type': 'text/html' } }))),
  )
  render(<LazyMedia src="https://cdn.test/blob" />)
  expect(fetch).not.toHaveBeenCalled()
  see(1)
  expect(await screen.findByText('资源识别失败')).toBeTruthy()
  expect(document.querySelector('svg')).toBeNull()
})

test('a video plays while a tenth of it is seen and nobody scrolls', () => {
  const [play, pause] = [vi.fn().mockResolvedValue(undefined), vi.fn()]
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(play)
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(pause)
  const video = (isScrolling: boolean) => (
    <LazyMedia src="https://cdn.test/a.mp4" isScrolling={isScrolling} />
  )
  const { rerender } = render(video(true))
  see(1)
  see(1)
  expect(play).not.toHaveBeenCalled()
  rerender(video(false))
  expect(play).toHaveBeenCalledOnce()
  pause.mockClear()
  see(0.05)
  expect(pause).toHaveBeenCalledOnce()

  const element = media()!
  see(0)
  expect(element.getAttribute('src')).toBe('')
})
