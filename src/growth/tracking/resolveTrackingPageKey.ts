import { matchRouteEntry, stripLocaleFromPathname } from '#/navigation/documentTitle'

export interface TrackingPageIdentity {
  /** Names the page and its language in one: "pt_br_works_wall". */
  page_key: string
  /** For people; may be empty. */
  page_name: string
  /** The path below the locale. */
  route_path: string
  /** The entry of the route titles that the page goes by, if any. */
  matched_route_key: string
}

interface Place {
  pathname: string
  locale: string
  search?: string | URLSearchParams | null
  /** The title that the page itself has set. */
  titleOverride?: string | null
  routes?: Record<string, string | undefined>
  communityTabLabels?: Record<string, string | undefined>
}

const COMMUNITY_TRACKING_TABS = ['discover', 'topic', 'dynamic', 'creator', 'competition']

const TOPIC = 'community/topic'

const withoutOuterUnderscore = (text: string) => text.replace(/^_|_$/g, '')
const underscored = (text: string) => withoutOuterUnderscore(text.replace(/[/_-]+/g, '_'))

export function buildTrackingPageKey(locale: string, pagePart: string): string {
  const language = underscored(locale.trim().toLowerCase()) || 'unknown'
  const page = withoutOuterUnderscore(pagePart).trim()
  return page ? `${language}_${page}` : language
}

export function resolveTrackingPageKey(place: Place): TrackingPageIdentity {
  const { locale, routes = {}, communityTabLabels = {} } = place
  const route = stripLocaleFromPathname(place.pathname, locale)
  const match = matchRouteEntry(route, routes)
  const override = place.titleOverride?.trim()
  const titleOf = (key: string) => routes[key]?.trim() ?? ''
  const identity = (matchedKey: string, pagePart: string, name: string) => ({
    page_key: buildTrackingPageKey(locale, pagePart),
    page_name: name,
    route_path: route,
    matched_route_key: matchedKey,
  })

  if (route === 'community') {
    const asked = new URLSearchParams(place.search ?? '').get('tab') ?? ''
    const tab = COMMUNITY_TRACKING_TABS.includes(asked) ? asked : 'discover'
    const label = communityTabLabels[tab]?.trim() || titleOf(route) || tab
    return identity(route, `community_${tab}`, override || label)
  }
  if (route === TOPIC || match?.key === TOPIC) {
    return identity(TOPIC, 'community_topic_detail', titleOf(TOPIC))
  }
  // Every tool sets its own title, but they are one page.
  if (route === 'creation/tools/ai-tool') return identity(route, underscored(route), titleOf(route))

  const pagePart = underscored(match?.key ?? route) || 'index'
  return identity(match?.key ?? '', pagePart, override || match?.title || pagePart)
}
