import { expect, test } from 'vitest'
import {
  getBottomTabKeyFromAbsolutePath,
  getPathnameFromAppHref,
  getSidebarPrimaryNavKey,
  isMediaViewerAppRoute,
  normalizeAppPath,
} from './appPaths'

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
