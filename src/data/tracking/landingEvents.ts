import { generateNonce } from '#/core/generateNonce'
import { resolveClickGeometry, type ClickGeometry, type ClickPoint } from './clickGeometry'
import { sendSdkEvent, type TrackingSdk } from './webSdk'

declare global {
  interface Window {
    /** The download page has a tracking SDK of its own. */
    LandingSDK?: TrackingSdk
  }
}

interface LandingPageClick extends Partial<ClickGeometry> {
  landing_page_id: string
  tab_key: string
  tab_name: string
  event?: ClickPoint | null
  /** Ties a download to the install that follows it. */
  trace_id?: string
}

export function trackLandingPageView({ landing_page_id }: { landing_page_id: string }): boolean {
  const id = landing_page_id.trim()
  return id !== '' && sendSdkEvent(window.LandingSDK, 'landingPageView', { landing_page_id: id })
}

/** `localePrefix` keeps the languages of a page apart: "pt-BR" makes "download" "pt_br_download". */
export function trackLandingPageClick(
  localePrefix: string | undefined,
  { event, trace_id = generateNonce(), ...click }: LandingPageClick,
): boolean {
  const landing_page_id = click.landing_page_id.trim()
  const tabKey = click.tab_key.trim()
  const tab_name = click.tab_name.trim()
  if (!landing_page_id || !tabKey || !tab_name) return false
  const prefix = localePrefix?.trim().toLowerCase().replace('-', '_')
  return sendSdkEvent(window.LandingSDK, 'landingPageClick', {
    landing_page_id,
    tab_key: prefix ? `${prefix}_${tabKey}` : tabKey,
    tab_name,
    ...resolveClickGeometry(event, click),
    trace_id: trace_id.trim(),
  })
}
