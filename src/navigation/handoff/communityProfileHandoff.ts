import { createHandoff, createScrollMemory } from './handoff'

/** The community page as it was left: its tab, what the tab held and how far it was scrolled. */
export interface CommunityProfileHandoff {
  locale: string
  primaryTab: string
  scrollTop: number
  /** The tab's own snapshot; only what has a JSON form survives a reload. */
  payload: unknown
  savedAt: number
  /** Left by another way than to a profile or a viewer: links find a new page. */
  isForStepBack?: boolean
}

const handoff = createHandoff<CommunityProfileHandoff>('mivo_community_profile_handoff_v1')
const scroll = createScrollMemory()
const captures = new Map<string, () => unknown>()
let activeTab = 'discover'
let activeLocale: string | null = null

export const setActiveCommunityTab = (tab: string) => {
  activeTab = tab
}
export const setActiveCommunityLocale = (locale: string | null) => {
  activeLocale = locale
}
export const registerCommunityScrollContainer = scroll.register
export const recordCommunityScrollTop = scroll.record

/** The tab says how its content is captured; gives a function that takes this back. */
export function registerCommunityTabCapture(tab: string, capture: () => unknown): () => void {
  captures.set(tab, capture)
  return () => {
    if (captures.get(tab) === capture) captures.delete(tab)
  }
}

export function saveCommunityProfileHandoff(locale: string, isForStepBack = false): void {
  const capture = captures.get(activeTab)
  if (!capture) return
  let payload: unknown
  try {
    payload = capture()
  } catch {
    return
  }
  handoff.save({
    locale,
    primaryTab: activeTab,
    scrollTop: scroll.offset(),
    payload,
    savedAt: Date.now(),
    isForStepBack: isForStepBack || undefined,
  })
}

export function saveActiveCommunityProfileHandoff(): void {
  if (activeLocale) saveCommunityProfileHandoff(activeLocale)
}

/** The record, left in place. */
export function peekCommunityProfileHandoff(locale: string): CommunityProfileHandoff | null {
  const record = handoff.read()
  return record?.locale === locale ? record : null
}

/** Gives the record once: whatever was there is gone afterwards. */
export function consumeCommunityProfileHandoff(locale: string): CommunityProfileHandoff | null {
  const record = peekCommunityProfileHandoff(locale)
  handoff.clear()
  return record
}
