/*
 * Drives the player by firing media events by hand and reads the outcome from the element, the
 * spinner, the centre button and the callbacks. Figures such as duration or readyState have to be
 * put on the element before the event whose handler reads them. State outside the component
 * matters too: the release module and the global tracking object, which is removed after each
 * test.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { InlineVideoPlayer, type InlineVideoPlayerProps } from './InlineVideoPlayer'
import { releaseVideosInMainContent } from '#/media/release/mediaRelease'

const clip = 'https://cdn.test/a.mp4'
const cover = 'https://cdn.test/a.png'

function draw(props: InlineVideoPlayerProps) {
  const view = render(<InlineVideoPlayer {...props} />)
  return { ...view, video: view.container.querySelector('video')! }
}
const loading = () => screen.queryByRole('status')
const paused = () => screen.queryByLabelText('paused-indicator')

/** Gives the element figures that the test document cannot know. */
function pretend(video: HTMLVideoElement, fields: Record<string, unknown>) {
  // Own properties hide the getters of the prototype. They are configurable so that a later call
  // can define them again, and writable so that code can still assign to them.
  for (const [name, value] of Object.entries(fields)) {
    Object.defineProperty(video, name, { value, configurable: true, writable: true })
  }
}

afterEach(() => {
  delete window.WebSDK
})

test('a clip with a cover waits for somebody to play it; one without shows its first frame', () => {
  const { video, unmount } = draw({ src: clip, cover })
  expect([video.preload, video.muted, video.getAttribute('poster')]).toEqual(['none', true, cover])
  expect(loading()).toBeNull()
  expect(paused()).not.toBeNull()
  unmount()
  // Unmounting empties the element, which can still be looked at through the reference kept here.
  expect(video.getAttribute('src')).toBe('')

  const bare = draw({ src: clip }).video
  expect(bare.preload).toBe('auto')
  expect(loading()).not.toBeNull()
  expect(paused()).toBeNull()
  fireEvent.loadedData(bare)
  expect(bare.currentTime).toBe(0.05)
  fireEvent.canPlay(bare)
  expect(loading()).toBeNull()
})

test('a clip that has run out of data says so until it has more', () => {
  const { video } = draw({ src: clip, autoplay: true })
  // The clip runs but has only its current frame (2), so the time update must not end the waiting.
  // At 3 there is data to go on with.
  pretend(video, { paused: false, readyState: 2 })
  fireEvent.waiting(video)
  fireEvent.timeUpdate(video)
  expect(loading()).not.toBeNull()
  pretend(video, { readyState: 3 })
  fireEvent.timeUpdate(video)
  expect(loading()).toBeNull()
})

test('a box takes the shape of its clip, also where that is known late', () => {
  const { video } = draw({ src: clip })
  const box = () => video.parentElement!.style.paddingBottom
  pretend(video, { videoWidth: 0, videoHeight: 0 })
  // Metadata alone leaves the box square. Only the resize event shapes it: 200 / 400 is 50%.
  fireEvent.loadedMetadata(video)
  expect(box()).toBe('100%')
  pretend(video, { videoWidth: 400, videoHeight: 200 })
  fireEvent(video, new Event('resize'))
  expect(box()).toBe('50%')
})

test('without a clip there is its cover, else an empty box', () => {
  const { container, rerender } = render(<InlineVideoPlayer cover={cover} />)
  expect(container.querySelector('img')!.src).toBe(cover)
  // A list waits for its size, but not for that of a dead one.
  expect(container.querySelector('[data-unsized]')).not.toBeNull()
  fireEvent.error(container.querySelector('img')!)
  expect(container.querySelector('img, [data-unsized]')).toBeNull()
  // Without its poster the player has other media than before, so its flags start over; with
  // neither clip nor cover there is nothing to wait for.
  rerender(<InlineVideoPlayer cover={cover} usePoster={false} />)
  expect(container.querySelector('img, video')).toBeNull()
  expect(loading() ?? paused()).toBeNull()
})

test('a dead address ends the waiting, also right after a release', () => {
  vi.useFakeTimers()
  const onError = vi.fn()
  const { video } = draw({ src: clip, onError })
  releaseVideosInMainContent({ bumpListEpoch: false })
  video.setAttribute('src', clip)
  // An error this soon after a release is held back: the spinner stays, and the owner is told only
  // within the next 600 ms.
  fireEvent.error(video)
  expect(loading()).not.toBeNull()
  expect(onError).not.toHaveBeenCalled()
  vi.advanceTimersByTime(600)
  expect(onError).toHaveBeenCalledExactlyOnceWith(video)
})

test('taps play and pause the clip where that is wanted', () => {
  const onClick = vi.fn()
  const { video } = draw({ src: clip, cover, togglePlayOnClick: true, onClick })
  const play = vi.spyOn(video, 'play').mockResolvedValue()
  const pause = vi.spyOn(video, 'pause')
  pretend(video, { paused: true })
  // The button keeps its click from the box. Otherwise play would be asked for twice, as the
  // element still counts as paused, and onClick would be called.
  fireEvent.click(paused()!)
  expect(play).toHaveBeenCalledOnce()
  expect(onClick).not.toHaveBeenCalled()
  pretend(video, { paused: false })
  fireEvent.click(video)
  expect(pause).toHaveBeenCalledOnce()
  expect(onClick).toHaveBeenCalledOnce()
})

test('what is watched is reported: once seen, played seconds without jumps, seeks of their own', () => {
  const videoEvent = vi.fn()
  window.WebSDK = { track: { videoEvent } }
  const { video } = draw({ src: clip, videoTracking: { video_id: '7' } })
  pretend(video, { duration: 10, currentTime: 0, ended: false })
  // The position is set first because the handlers read it from the element.
  const at = (currentTime: number, event: (video: Element) => unknown) => {
    pretend(video, { currentTime })
    event(video)
  }

  at(0, fireEvent.loadedMetadata)
  at(0, fireEvent.play)
  at(1, fireEvent.timeUpdate)
  at(2.5, fireEvent.timeUpdate) // a jump of exactly 1.5 s does not count
  at(2.5, fireEvent.seeking)
  at(3, fireEvent.seeked) // half a second is no seek
  at(3, fireEvent.seeking)
  // From 3 to 8 is a forward seek that ends at 8 / 10, so 80%; the next one, from 8 back to 1, is
  // a rewind to 10%.
  at(8, fireEvent.seeked)
  at(8, fireEvent.seeking)
  at(1, fireEvent.seeked)
  at(1, fireEvent.pause)
  // Metadata that comes again must not give a second video_view.
  at(1, fireEvent.loadedMetadata)
  // With the end reached, the pause that comes before the ended event is left out, so
  // video_complete follows the earlier video_pause directly.
  pretend(video, { ended: true })
  at(10, fireEvent.pause)
  at(10, fireEvent.ended)

  expect(
    videoEvent.mock.calls.map(([event]) => [
      event.video_behavior_key,
      event.play_duration,
      event.play_progress,
    ]),
  ).toEqual([
    ['video_view', 0, 0],
    ['video_play', 0, 0],
    ['video_forward', 1, 80],
    ['video_rewind', 1, 10],
    ['video_pause', 1, 10],
    ['video_complete', 1, 100],
  ])
})
