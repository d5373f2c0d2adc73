import { releaseHtmlVideoElement } from './videoElement'

/** Marks the root of a viewer that lies over the page; releasing the page spares its videos. */
export const MEDIA_VIEWER_ROOT_ATTR = 'data-media-viewer-root'

const SUPPRESSION_MS = 600

let epoch = 0
let suppressedUntil = 0
const listeners = new Set<() => void>()

/** Grows with every release after which lists need fresh elements; a card's key contains it. */
export const getMainMediaReleaseEpoch = () => epoch

export function subscribeMainMediaRelease(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Emptied elements report errors for a moment; nobody shall see these as failures. */
export const isSuppressingMainMediaLoadErrors = () => performance.now() < suppressedUntil

/**
 * Reports that a picture or clip could not be loaded, unless a release has emptied the element. Right
 * after a release it waits for the quiet time to end, so that a dead address is told in the end.
 */
export function reportLoadError(
  element: HTMLVideoElement | HTMLImageElement,
  report: () => void,
): void {
  const source = element.getAttribute('src')
  const check = () => {
    const wait = suppressedUntil - performance.now()
    if (wait > 0) setTimeout(check, wait)
    else if (source && element.isConnected && element.getAttribute('src') === source) report()
  }
  check()
}

function suppressErrors() {
  suppressedUntil = performance.now() + SUPPRESSION_MS
}

/** Lists get fresh elements for what a release has emptied; clips that play on stay as they are. */
export function renewMainMedia(): void {
  suppressErrors()
  epoch++
  listeners.forEach((listener) => listener())
}

const mainContent = () => document.querySelector('main') ?? document.body

const videosOfThePage = () =>
  [...mainContent().querySelectorAll('video')].filter(
    (video) => !video.closest(`[${MEDIA_VIEWER_ROOT_ATTR}]`),
  )

export function pauseMainContentVideos(): void {
  for (const video of videosOfThePage()) video.pause()
}

/** Without a bump the emptied elements stay as they are, behind a viewer that covers them. */
export function releaseVideosInMainContent({ bumpListEpoch = true } = {}): void {
  if (bumpListEpoch) renewMainMedia()
  else suppressErrors()
  for (const video of videosOfThePage()) releaseHtmlVideoElement(video, { keepPoster: true })
}

export function releaseVideosInMediaViewer(): void {
  const videos = document.querySelectorAll<HTMLVideoElement>(`[${MEDIA_VIEWER_ROOT_ATTR}] video`)
  videos.forEach((video) => releaseHtmlVideoElement(video))
}

const stays = (element: Element) => element.closest('[data-skip-media-release]')

/** Empties every video, and the pictures of the page except in areas that outlive it. */
export function releaseAllMedia(): void {
  renewMainMedia()
  for (const video of document.querySelectorAll('video')) {
    releaseHtmlVideoElement(video, { keepPoster: true })
  }
  for (const image of mainContent().querySelectorAll('img')) {
    if (stays(image)) continue
    image.removeAttribute('sizes')
    image.src = ''
    image.srcset = ''
  }
  for (const source of mainContent().querySelectorAll('picture source')) {
    if (stays(source)) continue
    source.removeAttribute('srcset')
    source.removeAttribute('src')
  }
}
