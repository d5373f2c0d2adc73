import { percentage, sendWebSdkEvent, wholeCount } from './webSdk'

/** Describes a video to the tracking service; built with `createVideoTrackingMeta`. */
export interface VideoTrackingMeta {
  video_id: string
  video_title?: string
  video_content_type?: string
  /** Keys and names are lists separated by commas. */
  video_tag_key?: string
  video_tag_name?: string
  media_id?: string
  video_type_id?: string
  video_type_name?: string
  recommend_trace_id?: string
}

interface VideoMetrics {
  /** Seconds. */
  video_duration: number
  /** Seconds that were really played. */
  play_duration: number
  /** Percent. */
  play_progress: number
}

const VIDEO_BEHAVIOR_NAMES = {
  video_view: '视频展示',
  video_play: '播放',
  video_pause: '暂停',
  video_share: '分享',
  video_complete: '播放完成',
  video_forward: '快进',
  video_rewind: '快退',
}

export type VideoBehavior = keyof typeof VIDEO_BEHAVIOR_NAMES

/** The first candidate that says more than the id does. */
export function resolveVideoTrackingTitle(videoId: string, ...candidates: unknown[]): string {
  const id = videoId.trim()
  const titles = candidates.map((title) => String(title ?? '').trim())
  return titles.find((title) => title && title !== id) ?? '未命名视频'
}

const normalizeVideoContentType = (value = '') =>
  /^short[_-]?video$/i.test(value.trim()) ? 'short_video' : 'video'

const listed = (text = '') =>
  text
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean)

/** Keys that the service would refuse count as names. */
function normalizeVideoTags(keyText?: string, nameText?: string) {
  const keys = listed(keyText?.replace(/-/g, '_'))
  const names = listed(nameText)
  const isKey = (key: string) => /^\w+$/.test(key)
  for (const key of keys) if (!isKey(key) && !names.includes(key)) names.push(key)
  return {
    video_tag_key: keys.filter(isKey).join(',') || 'default',
    video_tag_name: names.join(',') || '默认标签',
  }
}

const normalized = (meta: VideoTrackingMeta) => ({
  video_id: meta.video_id.trim(),
  video_title: resolveVideoTrackingTitle(meta.video_id, meta.video_title),
  video_content_type: normalizeVideoContentType(meta.video_content_type),
  ...normalizeVideoTags(meta.video_tag_key, meta.video_tag_name),
})

/** Nothing for a blank id: such a video sends no events. */
export const createVideoTrackingMeta = (meta: VideoTrackingMeta): VideoTrackingMeta | undefined =>
  meta.video_id.trim() ? { ...meta, ...normalized(meta) } : undefined

export function trackVideoEvent(
  behavior: VideoBehavior,
  meta: VideoTrackingMeta,
  metrics: VideoMetrics,
): void {
  if (!meta.video_id) return
  const duration = wholeCount(metrics.video_duration)
  const played = wholeCount(metrics.play_duration)
  const { video_id, video_title, video_content_type, ...tags } = normalized(meta)
  sendWebSdkEvent('videoEvent', {
    media_id: meta.media_id ?? '',
    video_id,
    video_title,
    video_type_id: meta.video_type_id || 'default',
    video_type_name: meta.video_type_name || '默认分类',
    video_content_type,
    recommend_trace_id: meta.recommend_trace_id ?? '',
    ...tags,
    video_duration: duration,
    play_duration: duration ? Math.min(played, duration) : played,
    play_progress: percentage(metrics.play_progress),
    video_behavior_key: behavior,
    video_behavior_name: VIDEO_BEHAVIOR_NAMES[behavior],
  })
}
