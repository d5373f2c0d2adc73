type Video = HTMLVideoElement & {
  webkitSupportsFullscreen?: boolean
  webkitEnterFullscreen?: () => void
}

/** Fills the screen with the frame, or gives it back. */
export function fillScreen(frame: HTMLElement, video: Video | null) {
  const refused = () => {}
  if (document.fullscreenElement) document.exitFullscreen().catch(refused)
  else if ('requestFullscreen' in frame) frame.requestFullscreen().catch(refused)
  // Phones that allow it to videos only.
  else if (video?.webkitSupportsFullscreen) video.webkitEnterFullscreen?.()
}
