import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { resolveClickGeometry } from './clickGeometry'
import { trackKeywordClick, trackKeywordSearch } from './keywordEvents'
import { trackLandingPageClick, trackLandingPageView } from './landingEvents'
import { trackAppPageView, trackPageClick } from './pageEvents'
import { trackAppInstall } from './webSdk'

const sent = vi.fn()
const track = new Proxy({}, { get: (_, method) => (payload: object) => sent(method, payload) })

beforeEach(() => {
  window.WebSDK = { track }
  window.LandingSDK = { track }
  vi.stubGlobal('innerWidth', 400)
  vi.stubGlobal('innerHeight', 800)
  vi.stubGlobal('screen', { width: 1080, height: 2340 })
})

afterEach(() => {
  delete window.WebSDK
  delete window.LandingSDK
  vi.unstubAllGlobals()
  sent.mockReset()
})

const event = { clientX: 200, clientY: 100, pageX: 200, pageY: 1300 }

test('a click is told by its place in the document, in the window and on the device', () => {
  expect(resolveClickGeometry(event)).toEqual({
    click_coordinates_x: 200,
    click_coordinates_y: 1300,
    click_x_percent: 50,
    click_y_percent: 13,
    screen_width: 1080,
    screen_height: 2340,
  })
  vi.stubGlobal('screen', { width: 0, height: 2340 })
  expect(Object.values(resolveClickGeometry())).toEqual([0, 0, 0, 0, -1, -1])
  const given = { click_coordinates_x: 7.6, click_y_percent: 140, screen_width: NaN }
  expect(Object.values(resolveClickGeometry(event, given))).toEqual([8, 1300, 50, 100, -1, -1])
})

test('a page view fills in what it is not told', () => {
  expect(trackAppPageView({ page_key: ' home ' })).toBe(true)
  expect(sent).toHaveBeenCalledWith('appPageView', {
    user_type: 'normal',
    page_key: 'home',
    page_name: 'home',
    current_page_key: 'home',
    current_page_name: 'home',
    referrer_page_key: '',
    referrer_page_name: '',
    page_load_time: 0,
    recommend_trace_id: '',
  })
})

test('the two click events name the place differently', () => {
  trackPageClick({ page_key: 'home', event, click_page_x: 5 })
  const [, pageClick] = sent.mock.lastCall!
  expect(pageClick).toMatchObject({ page_name: 'home', click_page_x: 5, click_page_y: 1300 })
  expect(pageClick).not.toHaveProperty('click_coordinates_x')

  const click = { landing_page_id: 'landing', tab_key: 'download', tab_name: 'Get it', event }
  trackLandingPageClick('pt-BR', click)
  expect(sent).toHaveBeenLastCalledWith('landingPageClick', {
    ...resolveClickGeometry(event),
    landing_page_id: 'landing',
    tab_key: 'pt_br_download',
    tab_name: 'Get it',
    trace_id: expect.stringMatching(/.{8}/) as string,
  })
  trackLandingPageClick(undefined, { ...click, trace_id: '' })
  expect(sent.mock.lastCall![1]).toMatchObject({ tab_key: 'download', trace_id: '' })
})

test('searches and what is opened from them', () => {
  trackKeywordSearch({ keyword: ' cat', search_result_count: 3 })
  expect(sent.mock.lastCall![1]).toMatchObject({ keyword: ' cat', search_result_count: 3 })
  trackKeywordClick({ keyword: 'cat', click_item_id: '7', click_item_type_key: 'novel' })
  expect(sent.mock.lastCall![1]).toMatchObject({ click_item_type_name: '小说', click_position: 0 })
})

test('an install with and without a trace', () => {
  trackAppInstall()
  expect(sent).toHaveBeenLastCalledWith('appInstall', { trace_id: '', attribution_flag: 0 })
  trackAppInstall({ traceId: 't', attributionFlag: 1 })
  expect(sent).toHaveBeenLastCalledWith('appInstall', { trace_id: 't', attribution_flag: 1 })
})

test('an event that lacks what names it is not sent, and none without the service', () => {
  expect(trackAppPageView({ page_key: ' ' })).toBe(false)
  expect(trackPageClick({ page_key: '' })).toBe(false)
  expect(trackLandingPageView({ landing_page_id: ' ' })).toBe(false)
  const unnamed = { landing_page_id: 'landing', tab_key: 'download', tab_name: ' ' }
  expect(trackLandingPageClick(undefined, unnamed)).toBe(false)
  trackKeywordSearch({ keyword: '' })
  trackKeywordClick({ keyword: 'cat', click_item_id: '' })
  expect(sent).not.toHaveBeenCalled()

  window.LandingSDK = {}
  expect(trackLandingPageView({ landing_page_id: 'landing' })).toBe(false)
})
