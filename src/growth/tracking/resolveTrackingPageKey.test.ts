/*
 * Checks how an address turns into the key and the name of a page. The helper takes the locale
 * from the first part of the path and hands over the route titles and tab labels of that language,
 * as the trackers do; the last test leaves them out.
 */
import { expect, test } from 'vitest'
import { getOrvaneTranslations, getTranslations } from '#/core/language/translations'
import { buildTrackingPageKey, resolveTrackingPageKey } from './resolveTrackingPageKey'

const resolve = (path: string, titleOverride?: string) => {
  const { pathname, search } = new URL(path, 'http://localhost')
  const locale = pathname.split('/')[1]!
  const { page_key, page_name } = resolveTrackingPageKey({
    pathname,
    locale,
    search,
    titleOverride,
    routes: getTranslations(locale).metadata.routes,
    communityTabLabels: getOrvaneTranslations(locale).community.tabs,
  })
  return [page_key, page_name]
}

// Tabs are compared with their case, so "Creator" falls back to "discover". Paths below a titled
// route, such as "personal/share", go by that route's entry.
test.each([
  ['/en', 'en_index', 'index'],
  ['/en/creation/tasks/', 'en_creation_tasks', 'Tasks'],
  ['/en/community', 'en_community_discover', 'Discover'],
  ['/en/community?tab=creator', 'en_community_creator', 'Creator'],
  ['/en/community?tab=Creator', 'en_community_discover', 'Discover'],
  ['/en/community/topic?id=7', 'en_community_topic_detail', 'Topic Detail'],
  ['/en/personal/share', 'en_personal', 'Profile'],
  ['/pt-br/works-wall', 'pt_br_works_wall', getTranslations('pt-br').metadata.routes['works-wall']],
  ['/zh-hans/notifications/group-chats/create', 'zh_hans_notifications', '通知'],
])('%s goes by %s, "%s"', (path, key, name) => expect(resolve(path)).toEqual([key, name]))

test("a page's own title names it, but for tools and topics, which are one page each", () => {
  // The title is trimmed before use. Tools and topics return their route title without looking at
  // it.
  expect(resolve('/en/creation/tasks', ' My tasks ')[1]).toBe('My tasks')
  expect(resolve('/en/creation/tools/ai-tool', 'Cat maker')).toEqual([
    'en_creation_tools_ai_tool',
    'AI Tool',
  ])
  expect(resolve('/en/community/topic', 'Cats')[1]).toBe('Topic Detail')
})

test('without texts the path itself names the page', () => {
  // With no titles to match, key and name both come from the path, with slashes and hyphens turned
  // into underscores; only the key carries the language.
  const place = { pathname: '/en/creation/ai-short-drama', locale: 'en' }
  expect(resolveTrackingPageKey(place)).toEqual({
    page_key: 'en_creation_ai_short_drama',
    page_name: 'creation_ai_short_drama',
    route_path: 'creation/ai-short-drama',
    matched_route_key: '',
  })
  expect(buildTrackingPageKey(' ', 'home')).toBe('unknown_home')
})
