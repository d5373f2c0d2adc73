import { getOrvaneTranslations, getTranslations } from '#/core/language/translations'
import { trackAppPageView, trackPageClick } from '#/data/tracking/pageEvents'
import { resolveTrackingPageKey } from './resolveTrackingPageKey'
import type { TrackedPlace } from './useTrackedPlace'

interface TrackedPage {
  page_key: string
  page_name: string
}

/** Kept as long as the page: the frame comes and goes. */
let currentTrackedPage: TrackedPage | null = null
let previousTrackedPage: TrackedPage | null = null
let lastPageViewKey: string | null = null

/** People pass through where a sign-in comes back to. */
const PAGE_VIEW_SKIPPED_ROUTES = ['auth/oauth-callback', 'auth/oauth-popup-callback']
/** The download page reports its clicks by itself. */
const PAGE_CLICK_SKIPPED_ROUTES = [...PAGE_VIEW_SKIPPED_ROUTES, 'download']

const isAtOrBelow = (path: string, roots: string[]) =>
  roots.some((root) => `${path}/`.startsWith(`${root}/`))

const identify = (place: TrackedPlace) =>
  resolveTrackingPageKey({
    ...place,
    routes: getTranslations(place.locale).metadata.routes,
    communityTabLabels: getOrvaneTranslations(place.locale).community.tabs,
  })

const cameFrom = (page: TrackedPage | null) => ({
  referrer_page_key: page?.page_key,
  referrer_page_name: page?.page_name,
})

/** Each page once, until another one is seen. One that the service misses is not sent again. */
export function reportPageView(place: TrackedPlace): void {
  const { page_key, page_name, route_path } = identify(place)
  if (isAtOrBelow(route_path, PAGE_VIEW_SKIPPED_ROUTES)) {
    lastPageViewKey = null
    return
  }
  if (page_key === lastPageViewKey) return
  if (!trackAppPageView({ page_key, page_name, ...cameFrom(currentTrackedPage) })) return
  previousTrackedPage = currentTrackedPage
  currentTrackedPage = { page_key, page_name }
  lastPageViewKey = page_key
}

export function reportPageClick(place: TrackedPlace, event: MouseEvent): void {
  const { page_key, page_name, route_path } = identify(place)
  if (isAtOrBelow(route_path, PAGE_CLICK_SKIPPED_ROUTES)) return
  trackPageClick({ page_key, page_name, event, ...cameFrom(previousTrackedPage) })
}
