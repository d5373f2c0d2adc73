export const communityTabs = ['discover', 'topic', 'competition', 'dynamic', 'creator'] as const

export type CommunityPrimaryTab = (typeof communityTabs)[number]

/** The tab that an address names; "discover" for one without, and for a tab that there is not. */
export const normalizeCommunityPrimaryTab = (tab: unknown): CommunityPrimaryTab =>
  communityTabs.find((key) => key === tab) ?? 'discover'

/** What every pane gets that can be found again as it was left. */
export interface CommunityPaneProps {
  locale: string
  /** What the pane's own capture function gave when the page was left, or nothing. */
  initialHandoff?: unknown
}
