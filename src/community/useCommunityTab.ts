import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useLocation, useNavigationType, useSearchParams } from 'react-router'
import {
  consumeCommunityProfileHandoff,
  peekCommunityProfileHandoff,
  recordCommunityScrollTop,
  registerCommunityScrollContainer,
  saveCommunityProfileHandoff,
  setActiveCommunityLocale,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { useWhenLeft } from '#/navigation/handoff/useWhenLeft'
import { usePageCovered } from '#/navigation/pageCover'
import { restoreScroll } from '#/ui/lists/restoreScroll'
import { normalizeCommunityPrimaryTab } from './communityTabs'

/** The tab in view: where the page was left if that is not long ago, else the one in the address. */
export function useCommunityTab(locale: string) {
  const [query, setQuery] = useSearchParams()
  const covered = usePageCovered()
  const named = query.get('tab')
  const way = useNavigationType()
  // Read while drawing, which can happen twice; forgotten once the page is there.
  const [handoff] = useState(() => {
    const left = peekCommunityProfileHandoff(locale)
    if (left?.isForStepBack) {
      return way === 'POP' && left.primaryTab === normalizeCommunityPrimaryTab(named) ? left : null
    }
    // A link to another tab leads there, and not back.
    return way === 'PUSH' && named && named !== left?.primaryTab ? null : left
  })
  useEffect(() => void consumeCommunityProfileHandoff(locale), [locale])
  const [state, setState] = useState({
    named,
    tab: normalizeCommunityPrimaryTab(handoff?.primaryTab ?? named),
  })
  // The address is followed from its first change on: until then the page is where it was left.
  if (state.named !== named) setState({ named, tab: normalizeCommunityPrimaryTab(named) })
  const { tab } = state

  const { key: entry } = useLocation()
  /** How far the page was scrolled, by the entry in the tab's history. */
  const tops = useRef(new Map<string, number>())

  const changeTab = (key: string) => {
    if (key === tab) return
    const chosen = normalizeCommunityPrimaryTab(key)
    recordCommunityScrollTop(0)
    tops.current.delete(entry)
    setState({ named, tab: chosen })
    setQuery(
      (current) => {
        current.set('tab', chosen)
        return current
      },
      { replace: true, preventScrollReset: true },
    )
  }

  useLayoutEffect(() => {
    setActiveCommunityLocale(locale)
    setActiveCommunityTab(tab)
  }, [locale, tab])

  useWhenLeft(() => {
    if (!peekCommunityProfileHandoff(locale)) saveCommunityProfileHandoff(locale, true)
  })

  const container = useRef<HTMLElement>(null)
  const containerRef = useCallback((element: HTMLElement | null) => {
    container.current = element
    registerCommunityScrollContainer(element)
  }, [])
  // A link may lead to another tab of this page: the step back from there ends where it was followed.
  const step = way === 'POP' ? entry : ''
  useLayoutEffect(() => {
    const left = handoff?.primaryTab === tab ? handoff.scrollTop : undefined
    const top = tops.current.get(step) ?? left
    if (top !== undefined && container.current) {
      return restoreScroll(container.current, Math.max(0, top))
    }
  }, [handoff, tab, step])

  // The viewer saves the page in case that it is gone on return. Here it still is, as it was.
  const wasCovered = useRef(covered)
  useEffect(() => {
    if (wasCovered.current && !covered) consumeCommunityProfileHandoff(locale)
    wasCovered.current = covered
  }, [covered, locale])

  return {
    tab,
    changeTab,
    handoffOf: (key: string) => (handoff?.primaryTab === key ? handoff.payload : undefined),
    containerRef,
    onScroll: (top: number) => {
      if (covered) return
      recordCommunityScrollTop(top)
      tops.current.set(entry, top)
    },
  }
}
