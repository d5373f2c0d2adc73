/*
 * Pins down the order of the platform checks with user agents that resemble one another.
 */
import { expect, test } from 'vitest'
import { detectInstallPlatform } from './detectInstallPlatform'

/**
 * Names Safari as well, as Chrome does, so finding that word is not enough to tell Safari.
 */
const chrome = 'Mozilla/5.0 AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0 Safari/537.36'

// The iPad and the Mac with Safari differ in touch points alone: 5 gives `ios`, 0 gives
// `mac_safari`.
test.each([
  ['an iPad that calls itself a Mac', 'Version/17.5 Safari/605.1', 'MacIntel', 5, 'ios'],
  ['Chrome on an iPhone', 'iPhone; CriOS/130 Safari/604', 'iPhone', 5, 'ios'],
  ['an Android tablet', `Android 14 ${chrome}`, 'Linux armv8l', 5, 'android_chrome'],
  ['Edge on Windows', `${chrome} Edg/130`, 'Win32', 0, 'windows_edge'],
  ['Firefox on Windows', 'Firefox/130', 'Win32', 0, 'windows_chrome'],
  ['Edge on a Mac', `${chrome} Edg/130`, 'MacIntel', 0, 'windows_chrome'],
  ['Safari on a Mac', 'Version/17.5 Safari/605.1', 'MacIntel', 0, 'mac_safari'],
  ['Chrome on a Mac', chrome, 'MacIntel', 0, 'windows_chrome'],
  ['Linux', chrome, 'Linux x86_64', 0, undefined],
])('%s', (_name, userAgent, platform, touchPoints, expected) => {
  expect(detectInstallPlatform(userAgent, platform, touchPoints)).toBe(expected)
})
