/*
 * Tests how the loader fills the ad store from the backend's list, and that with ads off there is
 * neither a request nor a load of ad code. The switch in settings and the store are shared by the
 * tests, so both are put back after each. `fill` turns ads on, answers the list, renders and waits
 * until the store calls itself loaded.
 */
import { render, renderHook, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { settings } from '#/core/settings'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { AD_VISIBILITY_ALL_OFF, useAdStore } from '#/data/ads/useAdStore'
import { answer, json, refusal } from '#/test/answer'
import { AdConfigLoader } from './AdConfigLoader'
import { lazyAd } from './lazyAd'

/**
 * Taken before any test has touched the store. The `true` below replaces the whole state instead
 * of merging, so nothing a test added stays behind.
 */
const start = useAdStore.getState()
afterEach(() => {
  settings.ads.desktop = false
  useAdStore.setState(start, true)
})

const fill = async (list: unknown) => {
  // Has to come before the render: the loader reads the switch once, in its mount effect.
  settings.ads.desktop = true
  answer({ 'GET /advertise/list': list })
  const view = render(<AdConfigLoader />)
  await waitFor(() => expect(useAdStore.getState().loaded).toBe(true))
  return view
}

test('where ads are off nothing is asked for, and no code loads', async () => {
  const backend = answer({})
  const load = vi.fn(async () => ({ default: () => 'an ad' }))
  const Ad = lazyAd(load)
  const ads = (
    <>
      <AdConfigLoader />
      <Ad />
    </>
  )
  const view = render(ads)
  expect(useAdStore.getState()).toMatchObject({
    loaded: true,
    slots: {},
    visibility: AD_VISIBILITY_ALL_OFF,
  })
  expect(backend).not.toHaveBeenCalled()
  expect(load).not.toHaveBeenCalled()

  // A tablet is turned: this frame stays as it began, the next one is asked anew.
  settings.ads.desktop = true
  // The same tree is rendered again, so the mount effect does not run a second time; the fresh
  // render after the unmount does read the new setting.
  view.rerender(ads)
  expect(load).not.toHaveBeenCalled()
  view.unmount()
  const splash = { locationCode: AdLocationCode.LOADING_PAGE, ads: [{ adId: 7 }] }
  answer({ 'GET /advertise/list': [splash] })
  render(ads)
  expect(await screen.findByText('an ad')).toBeDefined()
  await waitFor(() => expect(useAdStore.getState().slots.loading_page).toBeDefined())
  // The first mount closed the splash slot while ads were off, and the store outlives the unmount.
  // So the slot is filled by now, yet its content stays null.
  const { result } = renderHook(() => useAdSlotContent(AdLocationCode.LOADING_PAGE))
  expect(result.current).toBeNull()
})

test('what is there switches its areas on; entries that cannot be read are left out', async () => {
  const ads = [{ adId: 7 }, null]
  // Seven entries give four slots: the one without a code and the null drop out, and the second
  // 'search' replaces the first. In `ads` the number 7 becomes '7' and null goes. An empty list
  // leaves splash off, while 'app_recommend' turns adPage on.
  await fill([
    { locationCode: 'loading_page', ads: [] },
    { locationCode: 'search', ads: [{ adId: 'old' }] },
    { locationCode: 'search', ads },
    { locationCode: 'app_recommend', ads },
    { locationCode: 'mix_list', ads: 'none' },
    { ads },
    null,
  ])
  const { slots, visibility } = useAdStore.getState()
  expect(visibility).toMatchObject({ splash: false, adPage: true, personalPage: true })
  expect(slots.search!.ads).toEqual([{ adId: '7' }])
  expect(slots.mix_list!.ads).toEqual([])
  expect(Object.keys(slots)).toHaveLength(4)
})

test('a list that fails is an empty one', async () => {
  // That `fill` returns at all shows that `loaded` turns true after a 503 as well; otherwise its
  // wait would run out.
  await fill(() => json(refusal(503, 'Down'), 503))
  const { slots, visibility } = useAdStore.getState()
  expect(slots).toEqual({})
  expect(visibility).toMatchObject({ splash: false, adPage: false })
})
