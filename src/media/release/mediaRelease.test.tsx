/*
 * Checks which elements each kind of release empties, when subscribers hear of it and how long
 * load errors are held back. The tests render a page, release it and compare the `src` attributes
 * by id. Epoch and quiet time belong to the module and outlast a test, so epochs are compared with
 * one read at the start.
 */
import { render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import {
  getMainMediaReleaseEpoch,
  isSuppressingMainMediaLoadErrors,
  pauseMainContentVideos,
  releaseVideosInMainContent,
  releaseVideosInMediaViewer,
  reportLoadError,
  subscribeMainMediaRelease,
} from './mediaRelease'
import { MediaReleaseLayout } from './MediaReleaseLayout'
import { useReleaseVideosWhenTabChanges } from './useMediaRelease'

const sources = () =>
  Object.fromEntries(
    [...document.querySelectorAll('video, img')].map((media) => [
      media.id,
      media.getAttribute('src'),
    ]),
  )

/**
 * The viewer lies inside `main`, so a release of the page finds its video too and has to leave it
 * out by its root attribute.
 */
const page = (
  <main>
    <video id="page" src="/a.mp4" poster="/a.png" />
    <img id="picture" src="/a.png" srcSet="/a.png 2x" alt="" />
    <header data-skip-media-release>
      <video id="header" src="/a.mp4" />
      <img id="logo" src="/logo.png" alt="" />
    </header>
    <div data-media-viewer-root="">
      <video id="viewer" src="/a.mp4" poster="/a.png" />
    </div>
  </main>
)
const untouched = {
  page: '/a.mp4',
  picture: '/a.png',
  header: '/a.mp4',
  logo: '/logo.png',
  viewer: '/a.mp4',
}

test('releasing the page spares the viewer over it, and the other way round', () => {
  vi.useFakeTimers()
  render(page)
  const listener = vi.fn()
  const stop = subscribeMainMediaRelease(listener)
  const epoch = getMainMediaReleaseEpoch()

  pauseMainContentVideos()
  expect(sources()).toEqual(untouched)

  releaseVideosInMainContent({ bumpListEpoch: false })
  // The header's video is emptied as well: `data-skip-media-release` protects pictures, and only
  // in `releaseAllMedia`.
  expect(sources()).toEqual({ ...untouched, page: '', header: '' })
  expect(document.getElementById('page')!.getAttribute('poster')).toBe('/a.png')
  expect(getMainMediaReleaseEpoch()).toBe(epoch)
  expect(listener).not.toHaveBeenCalled()

  // The second release starts the 600 ms anew. Counted from the first, the quiet time would end
  // 200 ms later, and the check after 599 ms would fail.
  vi.advanceTimersByTime(400)
  releaseVideosInMainContent()
  expect(getMainMediaReleaseEpoch()).toBe(epoch + 1)
  expect(listener).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(599)
  expect(isSuppressingMainMediaLoadErrors()).toBe(true)
  vi.advanceTimersByTime(1)
  expect(isSuppressingMainMediaLoadErrors()).toBe(false)

  releaseVideosInMediaViewer()
  expect(sources().viewer).toBe('')
  expect(document.getElementById('viewer')!.hasAttribute('poster')).toBe(false)
  stop()
})

test('leaving a section empties every video, and the pictures that go with it', () => {
  render(page)
  // The layout is rendered beside the page, not around it, so the emptied elements are still there
  // to look at after the unmount.
  render(<MediaReleaseLayout>A screen</MediaReleaseLayout>).unmount()
  expect(sources()).toEqual({ page: '', picture: '', header: '', logo: '/logo.png', viewer: '' })
})

test('only a change from one tab to another releases', () => {
  function Tabs({ tab }: { tab?: string }) {
    useReleaseVideosWhenTabChanges(tab)
    return null
  }
  const epoch = getMainMediaReleaseEpoch()
  const { rerender } = render(<Tabs />)
  // The first tab is only remembered. Empty and undefined values are skipped without forgetting
  // it, so 'video', '', 'video' releases nothing, while 'image', undefined, 'video' still counts
  // as a change.
  const released = ['video', '', 'video', 'image', undefined, 'video'].map((tab) => {
    rerender(<Tabs tab={tab} />)
    return getMainMediaReleaseEpoch() - epoch
  })
  expect(released).toEqual([0, 0, 0, 1, 1, 2])
})

test('a dead address is told when the quiet time is over, an emptied element never', () => {
  vi.useFakeTimers()
  render(page)
  const report = vi.fn()
  releaseVideosInMainContent()
  // This video has an empty `src` by now, so its report is dropped. The picture kept its address,
  // because this release touches videos alone, and gives the one report expected below.
  reportLoadError(document.getElementById('page') as HTMLVideoElement, report)
  reportLoadError(document.getElementById('picture') as HTMLImageElement, report)
  vi.advanceTimersByTime(599)
  expect(report).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(report).toHaveBeenCalledOnce()
})
