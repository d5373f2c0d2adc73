/*
 * Turns clicks on the creation home into navigation. Slide links, cards and tool ids are sorted by
 * kind, and most end in one helper that adds the locale and starts the transition. The others open
 * an outside address, the download page or a modal. Which modal somebody gets depends on the
 * session.
 */
import { openOutside } from '#/core/addresses/safeAddresses'
import { localePath } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import type { AiToolCategory } from '#/data/ai-tools/toolTypes'
import { buildDownloadPageNavigationPath } from '#/growth/download/downloadPaths'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { COMIC_SCRIPTS, toolCategoryPath, toolPath } from '#/navigation/paths/toolPaths'
import { toast } from '#/ui/feedback'
import type { CorePlayCard } from './corePlays'

/** Where the slides, cards and rows of the creation home lead. */
export function useHomeLinks(locale: string, openEmailVerification: () => void) {
  const { startNav } = useNavigationTransition()
  // Takes off one leading slash before adding its own, so "creation/x" and "/creation/x" lead to
  // the same place.
  const open = (path: string) => startNav(localePath(locale, `/${path.replace(/^\//, '')}`))
  const openCategory = (id: string) => open(toolCategoryPath(id))
  const openDownload = () => startNav(buildDownloadPageNavigationPath(locale))

  function openModal(name: string) {
    // Read when the link is opened, not while drawing: the state is current, and its changes
    // redraw nothing.
    const ui = useUIStore.getState()
    const signedIn = isSignedIn(useUserStore.getState())
    const forGuests = (show: () => void) => () =>
      signedIn ? toast.info('您已经登陆，无需重复登陆操作') : show()
    // The name comes out of a link. A Map finds only these entries, where a plain object would
    // also find inherited ones such as "constructor".
    const modals = new Map([
      ['login-prompt-drawer', forGuests(ui.showLoginPromptDrawer)],
      ['login', forGuests(() => ui.showLoginModal({ mode: 'login' }))],
      ['register', forGuests(() => ui.showLoginModal({ mode: 'register' }))],
      ['email-verification', signedIn ? openEmailVerification : ui.showLoginPromptDrawer],
    ])
    const show = modals.get(name)
    if (show) show()
    else console.warn(`No such modal: ${name}`)
  }

  return {
    open,
    openCategory,

    /** A slide's link, as the backend and the ads write them. */
    openLink(link = '') {
      const target = link.trim() || 'creation/tools/one-stop'
      // Without a match the scheme stays undefined and the target is taken for a path in the app.
      // "modal: login" gives "modal:" and " login", which is trimmed below.
      const [, scheme, rest = ''] =
        /^(modal:|inner:\/\/|download:\/\/|https?:\/\/)(.*)$/s.exec(target) ?? []
      if (scheme === 'modal:') openModal(rest.trim())
      else if (scheme === 'download://') openDownload()
      else if (scheme === 'inner://') {
        // Only the bare word, with or without a slash, means the download page; "download/x" is a
        // path like others.
        if (/^\/?download$/.test(rest)) openDownload()
        else open(rest)
      } else if (scheme) openOutside(target)
      else open(target)
    },

    openCorePlay({ targetId, targetType, targetUrl }: CorePlayCard) {
      // Both are needed, even for the one-stop tool, whose path does not use the id.
      if (!targetId || !targetType) return
      if (targetType === 'one-stop-tool') open('creation/tools/one-stop')
      else if (targetType === 'link') openOutside(targetUrl?.trim() || targetId)
      else if (targetType === 'category') openCategory(targetId)
      else open(toolPath({ id: targetId }))
    },

    openTool(id: string, categories: AiToolCategory[]) {
      const tool = categories
        .flatMap(({ tools }) => tools ?? [])
        .find((candidate) => idOf(candidate) === id)
      if (!tool) return
      // Links from the home carry the id of every tool, also to this page, which does not read it.
      open(toolPath(tool) + (tool.name === COMIC_SCRIPTS ? `?id=${encodeURIComponent(id)}` : ''))
    },
  }
}
