import { safeLocal } from '#/core/safeStorage'
import { releaseHtmlVideoElement } from '#/media/release/videoElement'

declare global {
  interface Window {
    /** Set by the creation home once its first screen is drawn; the event tells it as well. */
    __mivoCreationHomeReady?: boolean
  }
}

const SHOWN_KEY = 'mivo:welcome-shown'
const SHOWING_CLASS = 'mivo-welcome-show'
const HOME_READY = 'mivo:creation-home-ready'

const ADS_WAIT = 3350
const AT_LEAST = 1000
const AT_MOST = 3000
const FADE = 350

const recordShown = () => safeLocal.set(SHOWN_KEY, '1')

function startVideo(video: HTMLVideoElement) {
  const source = video.dataset.src
  if (source && !video.hasAttribute('src')) {
    video.preload = 'auto'
    video.src = source
    video.load()
  }
  // A browser that refuses to play leaves the black layer with its notice.
  void Promise.resolve(video.play()).catch(() => {})
}

/** Calls back once the page is ready, perhaps at once. Gives the way to stop listening. */
function whenReady(pathname: string, ready: () => void): () => void {
  const isHome = /\/creation\/?$/.test(pathname)
  if (isHome ? window.__mivoCreationHomeReady : document.readyState === 'complete') ready()
  const event = isHome ? HOME_READY : 'load'
  window.addEventListener(event, ready, { once: true })
  return () => window.removeEventListener(event, ready)
}

interface Welcome {
  pathname: string
  /** Whether the ad configuration has been applied; a splash ad takes the overlay's place. */
  adsLoaded: boolean
  splashAd: boolean
  /** The overlay is going or gone, and does not come back before the next full load. */
  onDone: () => void
}

/** One wait for the end of the welcome overlay. Gives the way to call it off. */
export function runWelcome({ pathname, adsLoaded, splashAd, onDone }: Welcome): () => void {
  const overlay = document.getElementById('home-welcome-overlay')
  const video = overlay?.querySelector<HTMLVideoElement>('[data-welcome-video]')
  const nothing = () => {}

  const remove = () => {
    releaseHtmlVideoElement(video)
    if (overlay) overlay.style.display = 'none'
    document.documentElement.classList.remove(SHOWING_CLASS)
  }
  const hideNow = () => {
    onDone()
    remove()
  }

  if (document.documentElement.classList.contains(SHOWING_CLASS) && video) startVideo(video)

  if (pathname.includes('/download')) {
    hideNow()
    return nothing
  }
  if (!adsLoaded) {
    const timer = setTimeout(() => {
      recordShown()
      hideNow()
    }, ADS_WAIT)
    return () => clearTimeout(timer)
  }
  if (splashAd) {
    recordShown()
    hideNow()
    return nothing
  }
  if (safeLocal.get(SHOWN_KEY) === '1') {
    hideNow()
    return nothing
  }

  let longEnough = false
  let isReady = false
  let fading: ReturnType<typeof setTimeout> | undefined

  const fadeOut = () => {
    if (fading) return
    onDone()
    recordShown()
    if (overlay) {
      overlay.style.pointerEvents = 'none'
      overlay.style.opacity = '0'
    }
    fading = setTimeout(remove, FADE)
  }
  const shortest = setTimeout(() => {
    longEnough = true
    if (isReady) fadeOut()
  }, AT_LEAST)
  const longest = setTimeout(fadeOut, AT_MOST)
  const stopListening = whenReady(pathname, () => {
    isReady = true
    if (longEnough) fadeOut()
  })

  return () => {
    clearTimeout(shortest)
    clearTimeout(longest)
    stopListening()
    if (!fading) return
    clearTimeout(fading)
    remove()
  }
}
