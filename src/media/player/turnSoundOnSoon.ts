import {
  isReleasedHtmlVideoElement,
  playVideoWithAutoplayFallback,
} from '#/media/release/videoElement'

const DELAY_MS = 100
/** A browser that minds the sound stops the clip well within this time. */
const STOPPED_AT_ONCE_MS = 250

/** Only for browsers that do not report gestures themselves. */
let touched = false
let refused = false

const activation = () => (navigator as { userActivation?: UserActivation }).userActivation
const mayHaveSound = () => activation()?.hasBeenActive ?? (touched || !refused)

let heardFirst: HTMLVideoElement | null = null

/** Whether the tap that is being handled has just given this clip its sound: it shall do no more. */
export const isFirstHeard = (video: HTMLVideoElement) => video === heardFirst

function onNextGesture(callback: () => void): () => void {
  const stop = () => {
    window.removeEventListener('click', onGesture, true)
    window.removeEventListener('keydown', onGesture, true)
  }
  function onGesture(event: Event) {
    // It only looks around, perhaps for the pause button.
    if ((event as KeyboardEvent).key === 'Tab') return
    touched = true
    stop()
    callback()
  }
  window.addEventListener('click', onGesture, true)
  window.addEventListener('keydown', onGesture, true)
  return stop
}

/** Plays on without sound where the browser has stopped the clip because of it. */
function playOnIfStopped(video: HTMLVideoElement) {
  const onPause = () => {
    if (touched || video.ended || isReleasedHtmlVideoElement(video)) return
    refused = true
    video.muted = true
    void playVideoWithAutoplayFallback(video)
  }
  video.addEventListener('pause', onPause, { once: true })
  setTimeout(() => video.removeEventListener('pause', onPause), STOPPED_AT_ONCE_MS)
}

/**
 * Gives a clip that has just started its sound. Browsers stop a clip that a script unmutes before
 * anybody has touched the page, so until then it waits for the first tap or key.
 */
export function turnSoundOnSoon(video: HTMLVideoElement): () => void {
  let stopWaiting = () => {}
  const unmute = () => {
    if (video.paused) return
    if (!mayHaveSound()) {
      stopWaiting = onNextGesture(() => {
        unmute()
        heardFirst = video
        setTimeout(() => (heardFirst = null))
      })
      return
    }
    video.muted = false
    if (!activation() && !touched) playOnIfStopped(video)
  }
  const timer = setTimeout(unmute, DELAY_MS)
  return () => {
    clearTimeout(timer)
    stopWaiting()
  }
}
