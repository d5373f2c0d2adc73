import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  type ReactNode,
} from 'react'
import { useLocation, useNavigate, useNavigation } from 'react-router'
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
  const location = useLocation()
  const path = normalizeAppPath(location.pathname)
  const isMoving = useNavigation().state !== 'idle'
  const [pending, setPending] = useState<{ href: string } | null>(null)

  // The target is there, or another page, or another query in place of the target. Not while
  // drawing: a drawing can be thrown away, and this with it.
  useLayoutEffect(() => {
    if (!isMoving) setPending(null)
  }, [isMoving, location])
  // After a step back that comes before the target was drawn, the page is what it was all along.
  useEffect(() => {
    const giveUp = () => setPending(null)
    window.addEventListener('popstate', giveUp)
    return () => window.removeEventListener('popstate', giveUp)
  }, [])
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
      setPending(target === path ? null : { href })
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
