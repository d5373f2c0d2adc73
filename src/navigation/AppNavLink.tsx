import { useEffect, type ComponentPropsWithRef, type KeyboardEvent, type MouseEvent } from 'react'
import { useLocation } from 'react-router'
import { useNavigationTransition } from './NavigationTransition'
import { isShownAlready } from './paths/isShownAlready'
import { prefetchScreen } from './prefetch/screenPrefetch'

interface AppNavLinkProps extends ComponentPropsWithRef<'a'> {
  /** An in-app address, "/en/community?tab=topic". */
  href: string
  /** Fetch the screen as soon as the link is shown. */
  prefetch?: boolean
  /** Called on every activation, also when the link leads to where the person already is. */
  onNavigate?: () => void
}

/**
 * The link to a screen of the product. The frame answers the tap at once, before the screen is
 * there. It has no address of its own, so that the native shell never opens it outside.
 */
export function AppNavLink({
  href,
  prefetch = true,
  onNavigate,
  onClick,
  style,
  ...rest
}: AppNavLinkProps) {
  const { pathname, search } = useLocation()
  const { pendingHref, startNav } = useNavigationTransition()

  useEffect(() => {
    if (prefetch) prefetchScreen(href)
  }, [href, prefetch])

  const activate = (event: MouseEvent | KeyboardEvent) => {
    event.preventDefault()
    // Someone on the way elsewhere who taps where they still are has changed their mind.
    if (!isShownAlready(href, { pathname, search })) startNav(href)
    else if (pendingHref) startNav(pathname + search, { replace: true })
    onNavigate?.()
  }

  return (
    <a
      role="link"
      tabIndex={0}
      onKeyDown={(event) => {
        if (event.key === 'Enter' || event.key === ' ') activate(event)
      }}
      {...rest}
      style={{ cursor: 'pointer', ...style }}
      onClick={(event) => {
        onClick?.(event)
        if (!event.defaultPrevented) activate(event)
      }}
    />
  )
}
