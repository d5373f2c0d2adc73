/*
 * Runs the preview player in a rendered page whose segment can be swapped from outside the
 * component. Every video is made to report 30 seconds while the sample segment lasts 6, so a
 * position has to be converted between the two scales. Clicks, slider changes and media events go
 * in; the shown time, the video's own position and the button names are checked.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import type { DramaSegment } from '../dramaRecords'
import { formatPlaybackTime } from '#/core/format/formatPlaybackTime'
import { SegmentPreviewPlayer } from './SegmentPreviewPlayer'

const clip: DramaSegment = { id: 'a', status: 'done', duration: 6, videoUrl: '/clip.mp4' }
let show: (segment: DramaSegment | null) => void

function Preview({ first }: { first: DramaSegment }) {
  const [segment, setSegment] = useState<DramaSegment | null>(first)
  // Set again at each render, so a test can call it only after open(). The act wrapper applies the
  // new segment before the next expectation runs.
  show = (next) => act(() => setSegment(next))
  return <SegmentPreviewPlayer segment={segment} onEdit={() => {}} onDelete={() => {}} />
}
const open = (changes: Partial<DramaSegment> = {}) =>
  renderAt('/en', <Preview first={{ ...clip, ...changes }} />)
const video = () => document.querySelector('video')!
const button = (name: string) => screen.queryByRole<HTMLButtonElement>('button', { name })
/** Presses the seek bar at this share of its width. */
function seek(share: number) {
  const bar = screen.getByRole('slider', { name: 'progress' }).nextElementSibling!
  // The faked bar starts at 100 and is 100 wide, so share 0.25 becomes clientX 125 and is read
  // back as (125 - 100) / 100.
  vi.spyOn(bar, 'getBoundingClientRect').mockReturnValue(new DOMRect(100, 0, 100, 2))
  fireEvent.click(bar, { clientX: 100 + share * 100 })
}

beforeEach(() => {
  // Without a finite length above 0, seeking would leave currentTime alone and time updates would
  // not change the share.
  vi.spyOn(HTMLMediaElement.prototype, 'duration', 'get').mockReturnValue(30)
})

// Fractions are cut off, not rounded: 65.9 becomes 65, which is one minute and 5 padded to 05.
// Negative input is held at 0.
test.each([
  [0, '0:00'],
  [65.9, '1:05'],
  [600, '10:00'],
  [-1, '0:00'],
])('%s seconds read %s', (seconds, text) => {
  expect(formatPlaybackTime(seconds)).toBe(text)
})

test('the time counts as long as the segment, however long its file is', () => {
  open()
  seek(0.25)
  // A quarter of the file's 30 s is 7.5, while a quarter of the segment's 6 s is 1.5, shown as
  // 0:01.
  expect(video().currentTime).toBe(7.5)
  expect(screen.getByText('0:01 / 0:06')).toBeTruthy()
  // The slider counts in segment seconds: 3 of 6 is one half, hence 15 of 30 in the file.
  fireEvent.change(screen.getByRole('slider'), { target: { value: '3' } })
  expect(video().currentTime).toBe(15)
  // 29 / 30 of 6 s is 5.8, cut to 0:05.
  video().currentTime = 29
  fireEvent.timeUpdate(video())
  expect(screen.getByText('0:05 / 0:06')).toBeTruthy()
})

test('another segment starts from its beginning and waits, with the same file as well', () => {
  open()
  fireEvent.click(button('Play')!)
  seek(0.5)
  expect(button('Pause')).toBeTruthy()
  // Only the id differs. The file is the same, so the reset has to come from the new key, not from
  // a new source.
  show({ ...clip, id: 'b' })
  expect(button('Play')).toBeTruthy()
  expect(screen.getByText('0:00 / 0:06')).toBeTruthy()
  expect(video().currentTime).toBe(0)
})

test('a video that cannot play gives the button back', async () => {
  const play = vi
    .spyOn(HTMLMediaElement.prototype, 'play')
    .mockRejectedValue(new DOMException('No source', 'NotSupportedError'))
  open()
  // The async act lets the rejected play() settle, so its handler has already set the state back
  // when the button is looked up.
  await act(async () => fireEvent.click(button('Play')!))
  expect(play).toHaveBeenCalledOnce()
  expect(button('Play')).toBeTruthy()
})

test('what is being made cannot play or be searched, and nothing has no controls', () => {
  open({ status: 'generating', progress: 42.6 })
  expect(screen.getByText('Generating 43%')).toBeTruthy()
  expect(button('Play')!.disabled).toBe(true)
  expect(screen.queryByRole('slider')).toBeNull()
  // With no segment, both the playback and the edit and delete actions disappear.
  show(null)
  expect(screen.getByText('Select a segment to preview')).toBeTruthy()
  expect(screen.queryAllByRole('button')).toEqual([])
})
