/*
 * Keeps a running account of one clip's playback in a ref, so that counting causes no render, and
 * attaches the totals to what it sends. Playback feeds positions to `accumulatePlayTime`;
 * `syncPlayBaseline` moves the position without counting. `markSeekStart` has to come before
 * `reportSeek`, which measures the jump from the position stored there. Without `meta` nothing is
 * sent, though the counting goes on.
 */
import { useEffect, useRef } from 'react'
import {
  trackVideoEvent,
  type VideoBehavior,
  type VideoTrackingMeta,
} from '#/data/tracking/videoEvents'

/** Larger steps of the position are jumps, not playback. */
const PLAYED_STEP_S = 1.5
const SEEK_S = 0.5

/** Turns the events of one video element into those of the tracking service; redraws nothing. */
export function useVideoTracking(meta: VideoTrackingMeta | undefined, src: string) {
  const counted = useRef({ played: 0, position: 0, seekStart: 0, viewed: false })

  useEffect(() => {
    counted.current = { played: 0, position: 0, seekStart: 0, viewed: false }
  }, [src, meta?.video_id])

  const send = (behavior: VideoBehavior, { duration, currentTime }: HTMLVideoElement) => {
    if (!meta) return
    const { played } = counted.current
    const known = Number.isFinite(duration) && duration > 0
    trackVideoEvent(behavior, meta, {
      video_duration: known ? duration : 0,
      play_duration: known ? Math.min(played, duration) : played,
      play_progress: known ? (currentTime / duration) * 100 : 0,
    })
  }

  return {
    reportViewOnce(video: HTMLVideoElement) {
      if (counted.current.viewed) return
      counted.current.viewed = true
      send('video_view', video)
    },
    accumulatePlayTime(position: number) {
      const step = position - counted.current.position
      // From 4 to 4.25 adds 0.25. From 4 to 40 adds nothing, but 40 becomes the baseline, so the
      // next small step counts again.
      if (step > 0 && step < PLAYED_STEP_S) counted.current.played += step
      counted.current.position = position
    },
    syncPlayBaseline(position: number) {
      counted.current.position = position
    },
    markSeekStart() {
      counted.current.seekStart = counted.current.position
    },
    reportSeek(video: HTMLVideoElement) {
      // Moved first, so that the next `accumulatePlayTime` does not measure from before the jump.
      counted.current.position = video.currentTime
      const moved = video.currentTime - counted.current.seekStart
      if (Math.abs(moved) > SEEK_S) send(moved > 0 ? 'video_forward' : 'video_rewind', video)
    },
    reportPlay: (video: HTMLVideoElement) => send('video_play', video),
    reportPause: (video: HTMLVideoElement) => send('video_pause', video),
    reportComplete: (video: HTMLVideoElement) => send('video_complete', video),
  }
}
