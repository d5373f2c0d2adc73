import { afterEach, expect, test, vi } from 'vitest'
import { createVideoTrackingMeta, resolveVideoTrackingTitle, trackVideoEvent } from './videoEvents'

const videoEvent = vi.fn()
afterEach(() => {
  delete window.WebSDK
  videoEvent.mockReset()
})

test.each([
  [{ video_id: ' 7 ' }, { video_id: '7', video_title: '未命名视频', video_content_type: 'video' }],
  [{ video_id: '7', video_content_type: ' Short-Video ' }, { video_content_type: 'short_video' }],
  [{ video_id: '7', video_content_type: 'movie' }, { video_content_type: 'video' }],
  [{ video_id: '7' }, { video_tag_key: 'default', video_tag_name: '默认标签' }],
  [
    { video_id: '7', video_tag_key: 'news-hot, 日常 ,fun', video_tag_name: 'Cats' },
    { video_tag_key: 'news_hot,fun', video_tag_name: 'Cats,日常' },
  ],
])('%j is described as %j', (given, expected) =>
  expect(createVideoTrackingMeta(given)).toMatchObject(expected),
)

test('a video without an id is not tracked, one titled with its id has no title', () => {
  expect(createVideoTrackingMeta({ video_id: '  ' })).toBeUndefined()
  expect(resolveVideoTrackingTitle(' 42 ', ' 42', null, ' Hello ')).toBe('Hello')
})

test.each([
  [
    [30.4, 45, 120.6],
    [30, 30, 100],
  ],
  [
    [0, 45, -3],
    [0, 45, 0],
  ],
  [
    [Infinity, 2.5, NaN],
    [0, 3, 0],
  ],
])('the figures %j are sent as %j', ([duration, played, progress], sent) => {
  window.WebSDK = { track: { videoEvent } }
  const metrics = { video_duration: duration!, play_duration: played!, play_progress: progress! }
  trackVideoEvent('video_play', { video_id: '7' }, metrics)
  const event = videoEvent.mock.calls[0]![0]
  expect([event.video_duration, event.play_duration, event.play_progress]).toEqual(sent)
  expect(event.video_behavior_name).toBe('播放')
})

test('a missing or failing service troubles nobody', () => {
  const metrics = { video_duration: 1, play_duration: 1, play_progress: 1 }
  trackVideoEvent('video_view', { video_id: '7' }, metrics)
  videoEvent.mockImplementation(() => {
    throw new Error('down')
  })
  window.WebSDK = { track: { videoEvent } }
  trackVideoEvent('video_view', { video_id: '7' }, metrics)
  trackVideoEvent('video_view', { video_id: '' }, metrics)
  expect(videoEvent).toHaveBeenCalledOnce()
})
