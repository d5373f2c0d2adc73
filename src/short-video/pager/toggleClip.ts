import { safeLocal } from '#/core/safeStorage'
import { isFirstHeard } from '#/media/player/turnSoundOnSoon'
import { playVideoWithAutoplayFallback } from '#/media/release/videoElement'
import { SHORT_VIDEO_UNMUTED_PREF_KEY } from './shortVideoRules'

/** What a tap on a clip does: it plays, gets its sound, or stops. */
export function toggleClip(video: HTMLVideoElement): void {
  if (video.paused) {
    if (safeLocal.get(SHORT_VIDEO_UNMUTED_PREF_KEY) !== '0') video.muted = false
    void playVideoWithAutoplayFallback(video)
  } else if (video.muted || isFirstHeard(video)) {
    video.muted = false
    safeLocal.set(SHORT_VIDEO_UNMUTED_PREF_KEY, '1')
  } else {
    video.pause()
  }
}
