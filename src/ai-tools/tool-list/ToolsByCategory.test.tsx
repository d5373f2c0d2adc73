import { fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { ToolsByCategory } from './ToolsByCategory'

const named = (id: string, more = {}) => ({ id, displayName: { en: id }, isActive: true, ...more })
const categories = [named('Pictures'), named('Old', { isActive: false }), named('Films')]
const failed = () => json(refusal(500, 'Closed for today'), 500)

beforeEach(() => {
  fakeIntersections()
})

function open(query: string, routes: Parameters<typeof answer>[0] = {}) {
  const backend = answer({
    'GET /ai-tool-categories': categories,
    'GET /ai-tools': ({ url }: { url: URL }) => [
      named(`${url.searchParams.get('categoryID')} tool`),
      named('Gone', { isActive: false }),
    ],
    ...routes,
  })
  const { router } = renderAt(
    `/en/creation/tools${query}`,
    <NavigationTransitionProvider locale="en">
      <ToolsByCategory />
    </NavigationTransitionProvider>,
  )
  /** The categories whose tools were asked for. */
  const asked = () =>
    backend.mock.calls
      .map(([input]) => new URL(String(input), 'http://backend.test'))
      .filter(({ pathname }) => pathname === '/api/ai-tools')
      .map(({ searchParams }) => searchParams.get('categoryID'))
  return { router, asked }
}

const tabs = () => screen.queryAllByRole('tab').map(({ textContent }) => textContent)
const title = (name: string) => screen.findByRole('heading', { name })

test('the address names the open category, whose tools are asked for once', async () => {
  const { router, asked } = open('?from=home&categoryId=Films')
  await title('Films tool')
  expect(tabs()).toEqual(['Pictures', 'Films'])
  expect(screen.queryByText('Gone')).toBeNull()

  fireEvent.click(screen.getByRole('tab', { name: 'Pictures' }))
  await title('Pictures tool')
  expect(router.state.location.search).toBe('?from=home&categoryId=Pictures')
  expect(router.state.historyAction).toBe('REPLACE')
  fireEvent.click(screen.getByRole('tab', { name: 'Films' }))
  await title('Films tool')
  expect(asked()).toEqual(['Films', 'Pictures'])
})

test('the tabs of the last visit stand at once, and fall when they can not be confirmed', async () => {
  localStorage.setItem('creation-tools-categories-cache:en', JSON.stringify([named('Earlier')]))
  let answered = (_: unknown) => {}
  const answers = [new Promise((resolve) => (answered = resolve)), categories]
  open('?categoryId=unknown', { 'GET /ai-tool-categories': () => answers.shift() })
  expect(tabs()).toEqual(['Earlier'])
  answered(failed())
  await screen.findByText('Closed for today')
  expect(tabs()).toEqual([])
  fireEvent.click(screen.getByRole('button', { name: 'Retry' }))
  await title('Pictures tool')
  expect(JSON.parse(localStorage.getItem('creation-tools-categories-cache:en')!)).toHaveLength(2)
})

test('the open tab stays open when the backend has put another one first', async () => {
  const cache = [named('Pictures'), named('Films')]
  localStorage.setItem('creation-tools-categories-cache:en', JSON.stringify(cache))
  open('', { 'GET /ai-tool-categories': [named('New'), ...cache] })
  await screen.findByRole('tab', { name: 'New' })
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Pictures')
})

test('tools that can not be read are asked for again only by the person', async () => {
  const tools = vi.fn<() => unknown>(failed)
  open('', { 'GET /ai-tools': tools })
  await screen.findByText('Closed for today')
  expect(tools).toHaveBeenCalledOnce()
  tools.mockReturnValue([])
  fireEvent.click(screen.getByRole('button', { name: 'Retry' }))
  await screen.findByText('No data')
  expect(tools).toHaveBeenCalledTimes(2)
})
