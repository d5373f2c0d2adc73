import { act, fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '#/core/settings'
import { useUIStore } from '#/core/useUIStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import AppSidebar from './AppSidebar'
import { mapCategoryEntryToSidebarRow, type CategoryEntry } from './categoryRows'
import { resolveSidebarNavKey } from './resolveSidebarNavKey'

const entry = (fields: Partial<CategoryEntry>): CategoryEntry => ({
  id: 1,
  scope: 'hotTools',
  sortWeight: 1,
  targetType: 'ai-tool',
  targetId: 12,
  description: 'Tool',
  ...fields,
})

beforeEach(() => {
  vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run))
  vi.stubGlobal('cancelIdleCallback', clearTimeout)
})

const open = (address: string) =>
  renderAt(
    address,
    <NavigationTransitionProvider locale="en">
      <AppSidebar />
    </NavigationTransitionProvider>,
  )

test('the lists of the backend stand in their order, without what belongs or leads nowhere', async () => {
  const fetch = answer({
    'GET /categories': [
      entry({ id: 1, sortWeight: 5, description: 'third' }),
      null,
      entry({ id: 2, sortWeight: 1, description: 'first' }),
      entry({ id: 3, sortWeight: 3, description: 'second' }),
      entry({ id: 4, scope: 'other', description: 'nowhere' }),
      entry({ id: 6, targetId: null, targetUrl: 'https://a.example' }),
      entry({ id: 8, targetId: {} as never, description: null }),
      entry({ id: 9, sortWeight: 6, targetId: 42, description: '{"en":{}}' }),
      entry({
        id: 7,
        sortWeight: 7,
        targetType: 'link',
        targetId: null,
        targetUrl: 'https://b.example',
        description: null,
      }),
      entry({ id: 5, scope: 'hotAIToolCategory', targetType: 'category', description: 'template' }),
    ],
  })
  open('/en/creation')
  await screen.findByText('first')
  expect(String(fetch.mock.calls[0]?.[0])).toContain('scope=hotTools&scope=hotAIToolCategory')
  const listOf = (title: string) =>
    within(screen.getByRole('heading', { name: title }).parentElement!)
      .getAllByRole('link')
      .map((row) => row.textContent)
  expect(listOf('Utility Tools')).toEqual(['first', 'second', 'third', '42', 'https://b.example'])
  expect(listOf('Hot Templates')).toEqual(['template'])
})

test('in another language the lists stay when asking anew fails', async () => {
  let isDown = false
  const fetch = answer({
    'GET /categories': () => (isDown ? json(refusal(500, 'Down'), 500) : [entry({})]),
  })
  const { router } = open('/en/creation')
  await screen.findByText('Tool')
  isDown = true
  await act(() => router.navigate('/jp/creation'))
  await vi.waitFor(() => expect(fetch).toHaveBeenCalledTimes(2))
  expect(await screen.findByText('Tool')).toBeTruthy()
})

test('without an answer the headings stand alone, and folded only the destinations are left', async () => {
  answer({ 'GET /categories': json(refusal(500, 'Down'), 500) })
  open('/en/personal/user?uid=7')
  await screen.findByText('Hot Templates')
  expect(screen.getByRole('link', { current: 'page' }).textContent).toBe('Profile')
  expect(screen.queryByText('Benefits')).toBeNull()

  fireEvent.click(screen.getByRole('button', { name: 'Sidebar' }))
  expect(useUIStore.getState().isSidebarOpen).toBe(false)
  expect(screen.queryByRole('heading')).toBeNull()
  expect(screen.getByRole('link', { name: 'Works Wall' })).toBeTruthy()
  act(() => useUIStore.getState().toggleSidebar())
})

test.each([
  ['/en/media-viewer?source=personal-works', 'personal'],
  ['/en/media-viewer?source=user-public-works', 'personal'],
  [`/en/media-viewer?backTo=${encodeURIComponent('/en/community?tab=topic')}`, 'community'],
  ['/en/media-viewer?backTo=%2Fen%2Fworks-wall%3Fq%3D%25', 'works-wall'],
  ['/en/media-viewer', 'media-viewer'],
  ['/en/short-drama-viewer', 'short-drama-viewer'],
  ['/en', 'home'],
])('%s belongs to %s', (address, key) => {
  const { pathname, searchParams } = new URL(address, 'http://localhost')
  expect(resolveSidebarNavKey(pathname, searchParams)).toBe(key)
})

test.each<[Partial<CategoryEntry>, object]>([
  [{ targetType: 'category' }, { href: '/jp/creation/tools?categoryId=12' }],
  [{ targetType: 'one-stop-tool' }, { href: '/jp/creation/tools/ai-tool?id=12' }],
  [{ targetType: 'link', targetUrl: ' https://a.example ' }, { externalHref: 'https://a.example' }],
  [{ targetType: 'link', targetUrl: ' ' }, { externalHref: '12' }],
  [{ description: '{"en":"A","zh-hans":"B"}' }, { label: 'B' }],
  [{ description: '{"en":"A","jp":"C"}' }, { label: 'C' }],
  [{ description: '{"hi":"D"}' }, { label: 'D' }],
  [{ description: '{}' }, { label: '12' }],
  [{ description: null }, { label: '12' }],
  [{ description: '2024' }, { label: '2024' }],
])('the entry %o becomes %o', (fields, row) => {
  expect(mapCategoryEntryToSidebarRow(entry(fields), 'jp')).toMatchObject(row)
})

test('a click on the link that the deployment names as an ad is reported', async () => {
  settings.sidebarAdsLabel = 'Partner'
  settings.sidebarAdsSource = 'partner-site'
  const gtag = vi.fn()
  vi.stubGlobal('gtag', gtag)
  const link = { targetType: 'link', targetUrl: 'about:blank' }
  answer({
    'GET /categories': [
      entry({ ...link, id: 1, description: 'Other' }),
      entry({ ...link, id: 2, description: '{"en":"Our friends","zh-hans":"Partner"}' }),
    ],
  })
  open('/en/creation')
  fireEvent.click(await screen.findByText('Other'))
  expect(gtag).not.toHaveBeenCalled()
  fireEvent.click(screen.getByText('Our friends'))
  expect(gtag).toHaveBeenCalledWith('event', 'ads', { source: 'partner-site' })
})
