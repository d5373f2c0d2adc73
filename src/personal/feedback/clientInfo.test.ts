import { expect, test } from 'vitest'
import { detectClientBrowser } from './detectClientBrowser'
import { formatClientDeviceInfo } from './formatClientDeviceInfo'

const webKit = 'AppleWebKit/605.1.15 (KHTML, like Gecko)'
const android = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 (KHTML, like Gecko)'
const brand = (name: string, version: string) => ({ brand: name, version })

test.each([
  ['Gecko/20100101 rv:121.0 Firefox/121.0', [], 'web', 'Firefox 121.0 / Gecko/121.0'],
  [`${webKit} Version/17.2 Mobile/15E148 Safari/604.1`, [], 'web', 'Safari 17.2 / WebKit/605.1.15'],
  [`${webKit} CriOS/120.0 Mobile/15E148 Safari/604.1`, [], 'web', 'Chrome 120.0 / Blink/120.0'],
  [`${android} Chrome/120.0 Safari/537.36 Edg/120.5`, [], 'web', 'Edge 120.5 / Blink/120.0'],
  [
    `${android} Chrome/120.0 Safari/537.36`,
    [brand('Not;A=Brand', '8'), brand('Acme', '3'), brand('Chromium', '120.0.1')],
    'web',
    'Chromium 120.0.1 / Blink/120.0',
  ],
  ['', [], 'ios', 'App WebView / WebKit'],
  ['', [], 'web', ''],
] as const)('%s %o', (userAgent, brands, platform, line) => {
  const browser = detectClientBrowser([...brands], userAgent, platform)
  const client = { accessChannel: 'web', device: 'pc', deviceModel: '', osVersion: '' }
  const text = formatClientDeviceInfo({ ...client, appVersion: '', platform: 'web', browser })
  expect(text).toBe(['Web / pc', line].filter(Boolean).join(' / '))
})

test('the app tells its version and platform as well', () => {
  const browser = detectClientBrowser([], `${android} Version/4.0 Chrome/120.0 Safari/1`, 'android')
  const client = { accessChannel: 'app', device: 'android', deviceModel: 'P9', osVersion: '14' }
  expect(
    formatClientDeviceInfo({ ...client, appVersion: '1.0.5', platform: 'android', browser }),
  ).toBe('App / android / P9 / OS 14 / v1.0.5 / Chrome 120.0 / Blink/120.0 / (android)')
})
