import { localePath } from '#/core/language/locale'
import { whenIdle } from '#/core/whenIdle'
import { withoutLocale } from '#/navigation/paths/appPaths'
import { prefetchScreen } from './screenPrefetch'

/** What people open from each main screen, the likeliest first. */
const LEADS_TO: Record<string, string[]> = {
  '/creation': ['creation/tools/ai-tool', 'creation/tools', 'creation/tools/one-stop'],
  '/creation/tools': ['creation/tools/ai-tool'],
  '/community': ['media-viewer', 'community/search'],
  '/short-video': ['short-drama-viewer'],
  '/works-wall': ['media-viewer'],
  '/notifications': ['media-viewer'],
  '/personal': ['media-viewer', 'personal/settings'],
}

/** Fetches the code behind the cards of the screen that is there, unless its bytes are counted. */
export function prefetchNextScreens(locale: string, path: string): (() => void) | undefined {
  const next = LEADS_TO[withoutLocale(path, locale)]
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (!next || connection?.saveData) return
  return whenIdle(
    () => next.forEach((to) => prefetchScreen(localePath(locale, `/${to}`))),
    2500,
    320,
  )
}
