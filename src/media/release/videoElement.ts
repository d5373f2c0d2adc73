/**
 * Frees what a video holds: it stops playing, buffering and downloading. Pausing alone keeps the
 * connection and the decoder.
 */
export function releaseHtmlVideoElement(
  video: HTMLVideoElement | null | undefined,
  { keepPoster = false } = {},
): void {
  if (!video) return
  try {
    video.pause()
    if (!keepPoster) video.removeAttribute('poster')
    video.removeAttribute('src')
    // Each of these assignments costs a phone as much as drawing a card.
    if (video.srcObject) video.srcObject = null
    video.src = ''
    video.preload = 'none'
    video.load()
  } catch {
    // An element that refuses a step is on its way out anyway.
  }
}

/** Whether a video can go on; else it has nothing beyond the picture that it shows. */
export const canGoOn = (video: HTMLVideoElement) => video.readyState > 2

/** Starts a video, without sound where the browser allows it only so; false when it stays paused. */
export async function playVideoWithAutoplayFallback(video: HTMLVideoElement): Promise<boolean> {
  // The line was lost while it played.
  if (video.error) video.load()
  try {
    await video.play()
    return true
  } catch (error) {
    if ((error as Error | null)?.name !== 'NotAllowedError' || video.muted) return false
  }
  video.muted = true
  return video.play().then(
    () => true,
    () => false,
  )
}
