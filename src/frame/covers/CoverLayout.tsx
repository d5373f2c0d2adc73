import { useContext, useLayoutEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import {
  UNSAFE_DataRouterContext as RouterContext,
  UNSAFE_LocationContext as LocationContext,
  useOutlet,
} from 'react-router'
import { PageCover, usePageCovered } from '#/navigation/pageCover'
import styles from './CoverLayout.module.css'

interface Props {
  /** Whether the screen at this path lies over the one that people come from. */
  covers: (path: string) => boolean
  /** Shown over the page until a screen that covers it is there. */
  opening?: ReactNode
}

/**
 * Keeps a page as it was beneath the screens that are opened from it, so that the way back finds its
 * tab, its lists and its place. Who starts at such a screen does without the page.
 */
export function CoverLayout({ covers, opening }: Props) {
  const outlet = useOutlet()
  const here = useContext(LocationContext)
  const hasCover = covers(here.location.pathname)
  // The page keeps its own address as well: by now the router has that of the screen above.
  const [page, setPage] = useState(hasCover ? null : { outlet, here })
  if (!hasCover && (page?.outlet !== outlet || page.here !== here)) setPage({ outlet, here })
  const covered = usePageCovered() || hasCover || Boolean(opening)
  const router = useResting(covers)
  const box = useFocusKept(covered)

  return (
    <>
      {page && (
        <div
          ref={box}
          className={`${styles.page} ${covered ? styles.covered : ''}`}
          inert={covered}
        >
          <PageCover value={covered}>
            <RouterContext value={router}>
              <LocationContext value={page.here}>{page.outlet}</LocationContext>
            </RouterContext>
          </PageCover>
        </div>
      )}
      {(hasCover || opening) && <div className={styles.cover}>{hasCover ? outlet : opening}</div>}
    </>
  )
}

/** The router for the page beneath: what that still wants to write must not change the cover's address. */
function useResting(covers: Props['covers']) {
  const context = useContext(RouterContext)
  return useMemo(() => {
    if (!context) return context
    const { router } = context
    const navigate = (...args: Parameters<typeof router.navigate>) =>
      covers(router.state.location.pathname) ? Promise.resolve() : router.navigate(...args)
    return {
      ...context,
      router: Object.assign(Object.create(router), { navigate }) as typeof router,
    }
  }, [context, covers])
}

/** On return the keyboard is where it was: on the card that was opened. */
function useFocusKept(covered: boolean) {
  const box = useRef<HTMLDivElement>(null)
  const focused = useRef<Element>(null)
  useLayoutEffect(() => {
    const before = focused.current
    focused.current = covered ? document.activeElement : null
    if (before instanceof HTMLElement && box.current?.contains(before)) {
      before.focus({ preventScroll: true })
    }
  }, [covered])
  return box
}
