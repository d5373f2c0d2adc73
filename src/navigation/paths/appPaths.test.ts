import { expect, test } from 'vitest'
import {
  getBottomTabKeyFromAbsolutePath,
  getPathnameFromAppHref,
  getSidebarPrimaryNavKey,
  isMediaViewerAppRoute,
  normalizeAppPath,
} from './appPaths'
import { isShownAlready } from './isShownAlready'

test.each([
  [normalizeAppPath('/'), '/'],
  [normalizeAppPath('/en/creation/'), '/en/creation'],
  [normalizeAppPath('/en//'), '/en/'],
  [getPathnameFromAppHref('/en/community?tab=topic#x'), '/en/community'],
  [getPathnameFromAppHref('https://a.example/b?c'), '/b'],
  [getPathnameFromAppHref('http://[?x'), 'http://['],
  [getSidebarPrimaryNavKey('/en'), 'home'],
  [getSidebarPrimaryNavKey('/en/personal/user'), 'personal'],
  [getBottomTabKeyFromAbsolutePath('/en/short-video', 'en'), 'short-video'],
  [getBottomTabKeyFromAbsolutePath('/creation', 'en'), 'creation'],
  [getBottomTabKeyFromAbsolutePath('/en', 'en'), undefined],
  [isMediaViewerAppRoute('/en/short-drama-viewer/'), true],
  [isMediaViewerAppRoute('/media-viewer'), false],
])('%s is %s', (result, expected) => expect(result).toBe(expected))

test.each([
  ['/en/works-wall', '/en/works-wall?type=video&sort=hot', true],
  ['/en/works-wall', '/en/works-wall?type=image&sort=hot', false],
  ['/en/personal', '/en/personal?profileEntry=1&tab=works', true],
  ['/en/personal', '/en/personal?tab=favorites', false],
  ['/en/personal/user?profileEntry=1&uid=7', '/en/personal/user?uid=7', true],
  ['/en/personal/user?profileEntry=1&uid=7', '/en/personal/user?uid=8', false],
  ['/en/community', '/en/community?tab=topic', false],
  ['/jp/personal', '/en/personal', false],
])('%s is there already at %s: %s', (href, address, expected) => {
  expect(isShownAlready(href, new URL(address, window.location.origin))).toBe(expected)
})
