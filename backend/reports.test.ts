// @vitest-environment node
import { expect, it } from 'vitest'
import { testBackend } from './testBackend'
import { callerOf, campaign, device } from './testClient'

const backend = await testBackend({ testControls: true })
const guest = callerOf(backend)

const visit = { ...device, ...campaign, device: 'web', access_url: 'https://a.test/en?x=1' }
const click = {
  name: 'landingPageClick',
  payload: {
    landing_page_id: 'download_landing_page',
    tab_key: 'download',
    tab_name: 'Download',
    click_coordinates_x: 20,
    click_coordinates_y: 30,
    click_x_percent: 5,
    click_y_percent: 4,
    screen_width: 390,
    screen_height: 844,
    trace_id: 't1',
  },
}
const batch = { appId: 'app', uid: '1001', channel: '', events: [click] }
const adView = { adId: 'search-1', event: 'view', nonce: 'n1' }

it('are listed as they came, each ad event once', async () => {
  await guest('POST', '/stats/click/report', visit)
  await guest('POST', '/stats/events', batch)
  await guest('POST', '/advertise/report', adView)
  await guest('POST', '/advertise/report', adView)
  await guest('POST', '/advertise/report', { ...adView, event: 'click', nonce: 'n2' })
  expect(backend.reported().map(({ name }) => name)).toEqual([
    'visit',
    'landingPageClick',
    'adView',
    'adClick',
  ])
  expect(backend.reported('landingPageClick')).toEqual([{ ...click, uid: '1001' }])
})

it.each([
  ['/stats/click/report', { ...visit, gpu: undefined }, 'The device does not tell its "gpu"'],
  [
    '/stats/click/report',
    { ...visit, access_url: 'https://a.test/en/auth/oauth-callback#status=0&token=T' },
    'The visited address carries a sign-in',
  ],
  [
    '/stats/events',
    { ...batch, events: [click, { ...click, payload: { ...click.payload, screen_width: '390' } }] },
    'landingPageClick has no proper "screen_width"',
  ],
  ['/stats/events', { ...batch, events: [{ name: 'hover' }] }, 'There is no event "hover"'],
  ['/advertise/report', { ...adView, nonce: '' }, 'The nonce is missing'],
])('to %s are refused and not listed when their form is wrong', async (path, body, message) => {
  expect(await guest('POST', path, body)).toMatchObject({ status: 400, message })
  expect(backend.reported()).toEqual([])
})

it('know a device again that has fetched the app', async () => {
  const find = async () => (await guest('POST', '/apk/attribution', device)).data
  expect(await find()).toEqual({ found: false })
  await guest('POST', '/apk/download-records', { ...device, utm_source: 'poster' })
  expect(await find()).toEqual({ found: true, utm_source: 'poster' })
})

it('have ads to be about, in every slot', async () => {
  const { data } = await guest('GET', '/advertise/list')
  expect(data).toHaveLength(16)
  for (const slot of data) {
    for (const { videoURL, imageURL } of slot.ads) {
      const answer = await fetch(videoURL || imageURL, { method: 'HEAD' })
      expect(answer.headers.get('content-type')).toMatch(slot.materialType === 2 ? /^video/ : /^im/)
    }
  }
})
