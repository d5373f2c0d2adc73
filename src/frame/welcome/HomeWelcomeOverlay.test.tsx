import { act } from '@testing-library/react'
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { AD_VISIBILITY_ALL_OFF, useAdStore } from '#/data/ads/useAdStore'
import { renderAt } from '#/test/renderAt'
import { HomeWelcomeOverlay } from './HomeWelcomeOverlay'

const [, markup = ''] = /<body>(.*)<div id="app">/s.exec(readFileSync('index.html', 'utf8')) ?? []

const overlay = () => document.getElementById('home-welcome-overlay')!
const looks = () => {
  if (overlay().style.display === 'none') return 'gone'
  return overlay().style.opacity === '0' ? 'fading' : 'shown'
}
const recorded = () => localStorage.getItem('mivo:welcome-shown')
const after = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const applyAds = () => act(() => useAdStore.getState().applyAdConfig(AD_VISIBILITY_ALL_OFF))

beforeEach(() => {
  vi.useFakeTimers()
  useAdStore.setState({ loaded: false })
  document.documentElement.className = 'mivo-welcome-show'
  document.body.innerHTML = markup
  window.__mivoCreationHomeReady = undefined
})

function visit(address: string) {
  const { router } = renderAt(address, <HomeWelcomeOverlay />)
  return { goTo: (next: string) => act(() => router.navigate(next)) }
}

test('on a page that is ready the clip plays for one second and fades', () => {
  visit('/en/works-wall')
  applyAds()
  const video = overlay().querySelector('video')!
  expect(video.getAttribute('src')).toBe('/launch-page.mp4')
  after(999)
  expect(looks()).toBe('shown')
  after(1)
  expect(looks()).toBe('fading')
  expect(recorded()).toBe('1')
  after(350)
  expect(looks()).toBe('gone')
  expect(document.documentElement.className).toBe('')
  expect(video.getAttribute('src')).toBeFalsy()
})

test('the creation home says itself when it is ready; without a word it has three seconds', () => {
  visit('/en/creation/')
  applyAds()
  after(2200)
  expect(looks()).toBe('shown')
  window.dispatchEvent(new Event('mivo:creation-home-ready'))
  expect(looks()).toBe('fading')
})

test.each([
  [true, 1000],
  [undefined, 3000],
])('creation home, ready flag %s: fades after %i ms', (ready, ms) => {
  window.__mivoCreationHomeReady = ready
  visit('/en/creation')
  applyAds()
  after(ms - 1)
  expect(looks()).toBe('shown')
  after(1)
  expect(looks()).toBe('fading')
})

test('the wait starts when the ad configuration is there', () => {
  visit('/en/works-wall')
  after(2000)
  applyAds()
  after(999)
  expect(looks()).toBe('shown')
  after(1)
  expect(looks()).toBe('fading')
})

test('where no ad configuration is ever applied the clip vanishes after 3350 ms', () => {
  visit('/en/auth/login')
  after(3349)
  expect(looks()).toBe('shown')
  after(1)
  expect(looks()).toBe('gone')
  expect(recorded()).toBe('1')
})

test('a new address starts the wait anew; one during the fade ends it', async () => {
  const { goTo } = visit('/')
  applyAds()
  after(900)
  await goTo('/en/works-wall')
  after(900)
  expect(looks()).toBe('shown')
  after(100)
  expect(looks()).toBe('fading')
  await goTo('/en/community')
  expect(looks()).toBe('gone')
})

test('the download page never shows the clip and records nothing', () => {
  visit('/en/download')
  expect(looks()).toBe('gone')
  expect(recorded()).toBeNull()
})

test('somebody who knows the clip is not shown it again', () => {
  localStorage.setItem('mivo:welcome-shown', '1')
  visit('/en/creation')
  applyAds()
  expect(looks()).toBe('gone')
})
