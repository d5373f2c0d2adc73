import { canGoOn, playVideoWithAutoplayFallback } from '#/media/release/videoElement'

const DELAY_MS = 100

/** Some browsers do not say whether anybody has touched the page: there it is tried. */
const mayHaveSound = () =>
  (navigator as { userActivation?: UserActivation }).userActivation?.hasBeenActive ?? true

/** Safari lists a clip's tracks; before it has found any, it cannot know of the sound. */
function knowsTracks(video: HTMLVideoElement) {
  const { audioTracks, videoTracks } = video as {
    audioTracks?: ArrayLike<unknown>
    videoTracks?: ArrayLike<unknown>
  }
  return (audioTracks?.length || videoTracks?.length) !== 0
}

/**
 * The clip that the browser has just stopped because of its sound, and that plays on without. Starting
 * it again calls `turnSoundOnSoon` once more, which must know of that: it would try the sound again,
 * and be stopped again, without end.
 */
let silenced: HTMLVideoElement | null = null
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
    stop()
    callback()
  }
  window.addEventListener('click', onGesture, true)
  window.addEventListener('keydown', onGesture, true)
  return stop
}

/**
 * Gives a clip that has just started its sound. Browsers stop a clip that a script unmutes before
 * anybody has touched the page, and Safari any that was not started by a tap, a key or a finger.
 * Such a clip plays on without, until the next tap or key.
 */
export function turnSoundOnSoon(video: HTMLVideoElement): () => void {
  let timer = 0
  let stopWaiting = () => {}
  const waitForGesture = () => {
    stopWaiting = onNextGesture(() => {
      unmute()
      heardFirst = video
      setTimeout(() => (heardFirst = null))
    })
  }
  const unmuteSoon = () => {
    timer = window.setTimeout(unmute, DELAY_MS)
  }
  const unmute = () => {
    if (video.paused) return
    if (!mayHaveSound()) return waitForGesture()
    // Before there is something to hear, nothing tells whether the browser allows it.
    if (!canGoOn(video) || !knowsTracks(video)) return unmuteSoon()
    video.muted = false
    if (!video.paused) return
    video.muted = true
    silenced = video
    void playVideoWithAutoplayFallback(video)
  }

  const isSilenced = silenced === video
  silenced = null
  if (isSilenced) waitForGesture()
  else unmuteSoon()
  return () => {
    clearTimeout(timer)
    stopWaiting()
  }
}
