import { resolveClickGeometry, type ClickGeometry, type ClickPoint } from './clickGeometry'
import { sendWebSdkEvent, wholeCount } from './webSdk'

interface PageEvent {
  page_key: string
  page_name?: string
  referrer_page_key?: string
  referrer_page_name?: string
  recommend_trace_id?: string
}

interface PageView extends PageEvent {
  current_page_key?: string
  current_page_name?: string
  user_type?: string
  page_load_time?: number
}

interface PageClick
  extends PageEvent, Partial<Omit<ClickGeometry, 'click_coordinates_x' | 'click_coordinates_y'>> {
  event?: ClickPoint | null
  click_page_x?: number
  click_page_y?: number
}

/** True when the service took the event, here and below. */
export function trackAppPageView(view: PageView): boolean {
  const pageKey = view.page_key.trim()
  if (!pageKey) return false
  const pageName = view.page_name?.trim() || pageKey
  return sendWebSdkEvent('appPageView', {
    user_type: view.user_type?.trim() ?? 'normal',
    page_key: pageKey,
    page_name: pageName,
    current_page_key: view.current_page_key?.trim() || pageKey,
    current_page_name: view.current_page_name?.trim() || pageName,
    referrer_page_key: view.referrer_page_key ?? '',
    referrer_page_name: view.referrer_page_name ?? '',
    page_load_time: wholeCount(view.page_load_time),
    recommend_trace_id: view.recommend_trace_id ?? '',
  })
}

export function trackPageClick({
  event,
  click_page_x,
  click_page_y,
  ...click
}: PageClick): boolean {
  const pageKey = click.page_key.trim()
  if (!pageKey) return false
  const { click_coordinates_x, click_coordinates_y, ...geometry } = resolveClickGeometry(event, {
    ...click,
    click_coordinates_x: click_page_x,
    click_coordinates_y: click_page_y,
  })
  return sendWebSdkEvent('pageClick', {
    page_key: pageKey,
    page_name: click.page_name?.trim() || pageKey,
    click_page_x: click_coordinates_x,
    click_page_y: click_coordinates_y,
    ...geometry,
    recommend_trace_id: click.recommend_trace_id ?? '',
    referrer_page_key: click.referrer_page_key ?? '',
    referrer_page_name: click.referrer_page_name ?? '',
  })
}
