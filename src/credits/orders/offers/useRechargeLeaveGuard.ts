import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { useNavigate } from 'react-router'
import { isRecord } from '#/core/isRecord'
import { entryBefore } from '#/navigation/history/entryBefore'
import { isPageBeforeOurs } from './isPageBeforeOurs'

interface Options {
  /** Where to go when there is no page of ours to go back to. */
  fallbackHref: string
  shouldBlockLeave: () => Promise<boolean>
  onLeaveBlocked: () => void
  /** Called when somebody who was held back goes back again. */
  onForcedLeave: () => void
}

/**
 * Marks a second history entry of the page, on top of its own: the browser's back button then only
 * leads from one to the other, and the page can say something before it is left.
 */
const MARK = '__mivoaiRechargeLeaveGuard'
const isMarked = (state: unknown) => isRecord(state) && state[MARK] === true

/** By then a step back has changed the address, if there was anywhere to go. */
const STEP_BACK_MS = 240

export function useRechargeLeaveGuard(options: Options) {
  const navigate = useNavigate()
  const latest = useRef(options)
  useLayoutEffect(() => {
    latest.current = options
  })
  const guard = useRef({
    isOnPage: false,
    isOnMark: false,
    isBeforeOurs: false,
    isDeciding: false,
    isHeldBack: false,
    isLeaving: false,
  }).current

  const continueLeave = () => {
    guard.isLeaving = true
    guard.isHeldBack = false
    const goToFallback = () => void navigate(latest.current.fallbackHref, { replace: true })
    if (!guard.isBeforeOurs) return goToFallback()
    const { href } = window.location
    window.history.go(guard.isOnMark ? -2 : -1)
    // Where the browser knows its entries the page is there, however slowly it loads.
    if (entryBefore() !== null) return
    setTimeout(() => {
      // Somebody quick may be here again already, on a page of its own.
      if (guard.isOnPage && window.location.href === href) goToFallback()
    }, STEP_BACK_MS)
  }

  const requestLeave = async () => {
    if (guard.isDeciding || guard.isLeaving) return
    guard.isDeciding = true
    const isBlocked = await latest.current.shouldBlockLeave()
    guard.isDeciding = false
    if (!guard.isOnPage) return
    if (!isBlocked) return continueLeave()
    guard.isHeldBack = true
    latest.current.onLeaveBlocked()
  }

  const onPop = useEffectEvent((state: unknown, hasLeft: boolean) => {
    if (guard.isLeaving) return
    const wasOnMark = guard.isOnMark
    guard.isOnMark = isMarked(state)
    guard.isOnPage = !hasLeft
    // One step may lead over several entries, and the second one leaves in any case.
    if (hasLeft) {
      if (guard.isHeldBack) latest.current.onForcedLeave()
    } else if (wasOnMark && !guard.isOnMark) void requestLeave()
  })

  useEffect(() => {
    const { pathname } = window.location
    const state: unknown = window.history.state
    guard.isOnPage = true
    guard.isBeforeOurs = isPageBeforeOurs(isMarked(state) ? 2 : 1)
    guard.isOnMark = true
    if (!isMarked(state)) {
      window.history.pushState({ ...(isRecord(state) && state), [MARK]: true }, '')
    }
    const listen = (event: PopStateEvent) =>
      onPop(event.state, window.location.pathname !== pathname)
    // The browser may bring the page back as it was left.
    const comeBack = () => {
      guard.isLeaving = false
    }
    window.addEventListener('popstate', listen)
    window.addEventListener('pageshow', comeBack)
    return () => {
      guard.isOnPage = false
      window.removeEventListener('popstate', listen)
      window.removeEventListener('pageshow', comeBack)
    }
  }, [guard])

  return {
    /** For the page's own back button. */
    requestLeave,
    /** Leaves after all. */
    continueLeave,
    /** Somebody who was held back has decided to stay. */
    resetLeaveAttempt: () => {
      guard.isHeldBack = false
    },
  }
}
