import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
  type ReactNode,
} from 'react'
import { useLocation, useNavigate } from 'react-router'
import { getPathnameFromAppHref, normalizeAppPath } from './paths/appPaths'
import { prefetchMainTabs } from './prefetch/prefetchMainTabs'
import { prefetchNextScreens } from './prefetch/prefetchNextScreens'

interface NavigationTransition {
  /** Where the person is going, from the tap until the screen is there. */
  pendingHref: string | null
  startNav: (href: string, options?: { replace: boolean }) => void
}

const Transition = createContext<NavigationTransition | null>(null)

/** After this long a screen that does not come is given up, so that nothing shows as loading for ever. */
const GIVE_UP_MS = 12_000

export function NavigationTransitionProvider({
  locale,
  children,
}: {
  locale: string
  children: ReactNode
}) {
  const navigate = useNavigate()
  const path = normalizeAppPath(useLocation().pathname)
  const [pending, setPending] = useState<{ href: string; from: string } | null>(null)

  // The path has moved: to the target, or a redirect or another navigation led elsewhere.
  if (pending && pending.from !== path) setPending(null)

  useEffect(() => {
    if (!pending) return
    const timer = setTimeout(() => setPending(null), GIVE_UP_MS)
    return () => clearTimeout(timer)
  }, [pending])

  useEffect(() => prefetchNextScreens(locale, path), [locale, path])
  useEffect(() => prefetchMainTabs(locale, path), [locale, path])

  const startNav = useCallback(
    (href: string, options?: { replace: boolean }) => {
      const target = normalizeAppPath(getPathnameFromAppHref(href))
      // Another query on the same path arrives at once.
      setPending(target === path ? null : { href, from: path })
      void navigate(href, options)
    },
    [navigate, path],
  )

  const pendingHref = pending?.href ?? null
  const value = useMemo(() => ({ pendingHref, startNav }), [pendingHref, startNav])
  return <Transition value={value}>{children}</Transition>
}

export function useNavigationTransition(): NavigationTransition {
  const transition = useContext(Transition)
  if (!transition) {
    throw new Error('useNavigationTransition 必须在 NavigationTransitionProvider 内使用')
  }
  return transition
}
