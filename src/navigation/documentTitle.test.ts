/*
 * Checks how a page's title is put together from its path, the texts and a screen's own title, and
 * when listeners hear of a change.
 */
import { expect, test, vi } from 'vitest'
import { getTranslations } from '#/core/language/translations'
import {
  getDocumentTitleOverride,
  resolveDocumentTitle,
  setDocumentTitleOverride,
  subscribeDocumentTitleOverride,
  type TitleTexts,
} from './documentTitle'

const { metadata } = getTranslations('en')

// Paths match by whole segments, from the longest down: "personal/share" falls back to "personal",
// while "communityx" finds nothing. A page title equal to the site's is not written twice.
test.each<[path: string, title: string, own?: string, texts?: TitleTexts]>([
  ['/en/community/search/', 'Search · MIVO AI'],
  ['/en/creation/tasks/preview', 'Task preview · MIVO AI'],
  ['/en/personal/user/following/more', 'Following · MIVO AI'],
  ['/en/personal/share', 'Profile · MIVO AI'],
  ['/en/communityx', 'MIVO AI'],
  ['/en/constructor', 'MIVO AI'],
  ['/en', 'MIVO AI'],
  ['/en/community', 'Portrait · MIVO AI', ' Portrait '],
  ['/en/community', 'MIVO AI', 'MIVO AI'],
  ['/en/community', 'MIVO AI', undefined, {}],
  ['/en/x', 'Y | Y on Site', 'Y', { title: 'Site', titleTemplate: '{page} | {page} on {site}' }],
])('%s is called "%s"', (path, title, own, texts = metadata) => {
  expect(resolveDocumentTitle(path, 'en', texts, own ?? null)).toBe(title)
})

test('a screen sets its own title; only changes are told', () => {
  const changed = vi.fn()
  const stop = subscribeDocumentTitleOverride(changed)
  setDocumentTitleOverride(' Tool ')
  setDocumentTitleOverride('Tool')
  expect(getDocumentTitleOverride()).toBe('Tool')
  setDocumentTitleOverride('  ')
  expect(getDocumentTitleOverride()).toBeNull()
  // The two changes are to "Tool" and back to null: the second call trims to the title already
  // set, and a blank one counts as none.
  expect(changed).toHaveBeenCalledTimes(2)
  stop()
})
