import { localePath } from '#/core/language/locale'
import { whenIdle } from '#/core/whenIdle'
import { isMediaViewerAppRoute, normalizeAppPath } from '#/navigation/paths/appPaths'
import { prefetchScreen } from './screenPrefetch'

const MAIN_TABS = ['/creation', '/community', '/short-video', '/personal', '/works-wall']
const GAP_MS = 160

/** Fetches the other main screens one by one, once the page that has just opened leaves time for it. */
export function prefetchMainTabs(locale: string, path: string): () => void {
  const current = normalizeAppPath(path)
  if (isMediaViewerAppRoute(current)) return () => {}
  const waiting = MAIN_TABS.map((tab) => localePath(locale, tab)).filter((tab) => tab !== current)

  let timer: ReturnType<typeof setTimeout> | undefined
  const next = () => {
    const tab = waiting.shift()
    if (!tab) return
    prefetchScreen(tab)
    timer = setTimeout(next, GAP_MS)
  }
  const cancelStart = whenIdle(next, 2500, 320)
  return () => {
    cancelStart()
    clearTimeout(timer)
  }
}
