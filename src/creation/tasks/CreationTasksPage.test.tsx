import { act, fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { forgetLeft } from '#/navigation/handoff/useReturn'
import { answer, envelope, json } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CreationTasksPage from './CreationTasksPage'

const job = (place: number, status: AiGeneration['status'] = 'completed'): AiGeneration => ({
  id: `${place}`,
  status,
  createdAt: new Date(Date.UTC(2026, 0, 1) + place * 60_000).toISOString(),
  generationParameters: { prompt: `Job ${place}` },
  costInPoints: 8,
  resultUrls: ['/a.png'],
})

/** The server's jobs, newest first. */
let jobs: AiGeneration[] = []
let isCounted = true
const deleted = vi.fn()

function open(address = '/en/creation/tasks?tab=records', signedIn = true) {
  vi.useFakeTimers()
  const view = fakeIntersections()
  if (signedIn) useUserStore.getState().setAuth({ id: 1 }, 'token')
  else useUserStore.getState().clearAuth()
  const backend = answer({
    'GET /ai-generations/history': ({ url }: { url: URL }) => {
      const { status = '', page, size } = Object.fromEntries(url.searchParams)
      const all = jobs.filter((one) => status.split(',').includes(one.status!))
      const rows = all.slice((Number(page) - 1) * Number(size), Number(page) * Number(size))
      return json(envelope(rows, isCounted ? { page: Number(page), total: all.length } : {}))
    },
    'GET /ai-generations/0': () => jobs.find(({ id }) => id === '0'),
    'DELETE /ai-generations/45': deleted,
    'POST /ai-generations/50/retry': { status: 'pending' },
    'GET /users/1/credits/balance': { balance: '90' },
  })
  return { ...renderAt(address, <CreationTasksPage />), backend, view }
}

const tick = () => act(() => vi.advanceTimersByTimeAsync(5000))
const titles = () => screen.getAllByRole('heading', { level: 3 }).map((title) => title.textContent)
const tab = (name: RegExp) => screen.getByRole('tab', { name })
const badge = () => tab(/Records/).parentElement!.querySelector('[aria-hidden]')
const heard = () => screen.getAllByRole('status')[0]!.textContent
const sentinel = (container: Element) =>
  container.querySelector('article')!.parentElement!.nextElementSibling!
const asked = (backend: ReturnType<typeof open>['backend']) =>
  backend.mock.calls
    .map(([address]) => new URL(String(address), 'http://a').searchParams)
    .filter((query) => query.get('status') === 'completed')
    .map((query) => query.get('page'))

beforeEach(() => {
  forgetLeft('own history')
  isCounted = true
  jobs = Array.from({ length: 45 }, (_, place) => job(45 - place))
  deleted.mockReset().mockReturnValue(null)
})

test('a job that is done moves to the records, with a mark until they are looked at', async () => {
  jobs = [job(50, 'processing'), ...jobs]
  const { router } = open('/en/creation/tasks')
  await tick()
  expect(router.state.location.search).toBe('?tab=processing')
  expect(tab(/Processing/).textContent).toBe('Processing (1)')
  expect([badge(), heard()]).toEqual([null, ''])

  jobs = [job(50), ...jobs.slice(1)]
  await tick()
  expect(screen.getByText('No data')).toBeTruthy()
  expect(badge()).toBeTruthy()
  expect(heard()).toBe('Records (46)')
  fireEvent.click(tab(/Records \(46\)/))
  expect(badge()).toBeNull()
  expect(titles()[0]).toBe('Job 50')
})

test('the records are found where they were left, until something new stands on top', async () => {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(390)
  const { container } = open()
  await tick()
  const scroller = container.querySelector('.overflow-y-auto')!
  const topAfterALook = async () => {
    scroller.scrollTop = 900
    fireEvent.scroll(scroller)
    fireEvent.click(tab(/Processing/))
    expect(scroller.scrollTop).toBe(0)
    await tick()
    fireEvent.click(tab(/Records/))
    return scroller.scrollTop
  }
  expect(await topAfterALook()).toBe(900)
  jobs = [job(50), ...jobs]
  expect(await topAfterALook()).toBe(0)
})

test('pages go on behind what has been added and deleted', async () => {
  const { backend, container, view } = open()
  await tick()
  expect(titles()).toHaveLength(20)

  // The poll that starts now still has the job that is deleted before its answer is there.
  let release = () => {}
  const late = envelope(jobs.slice(0, 20), { page: 1, total: 45 })
  backend.mockImplementationOnce(() => Promise.resolve(json(envelope([], { total: 0 }))))
  backend.mockImplementationOnce(
    () => new Promise((resolve) => (release = () => resolve(json(late)))),
  )
  await tick()
  const first = screen.getAllByRole('article')[0]!
  fireEvent.click(within(first).getByRole('button', { name: 'more' }))
  fireEvent.click(screen.getByRole('menuitem', { name: 'Delete' }))
  vi.useRealTimers()
  const dialog = await screen.findByRole('dialog')
  fireEvent.click(within(dialog).getByRole('button', { name: 'Confirm' }))
  await vi.waitFor(() => expect(titles()[0]).toBe('Job 44'), 10_000)
  jobs = jobs.slice(1)
  await act(async () => release())
  expect(titles()[0]).toBe('Job 44')
  expect(tab(/Records/).textContent).toBe('Records (44)')

  const before = asked(backend).length
  await view.show(sentinel(container))
  await screen.findByText('No more content')
  expect(asked(backend).slice(before)).toEqual(['1', '2', '3'])
  expect(new Set(titles()).size).toBe(44)
})

test('a slow job that ends behind twenty newer ones is found by its id', async () => {
  const slow = job(0, 'processing')
  jobs = [...jobs.slice(0, 25), slow]
  const { backend, container, view } = open()
  await tick()
  await view.show(sentinel(container))
  expect(titles()).toHaveLength(25)

  // Also when the line breaks just then.
  jobs = [...jobs.slice(0, 25), { ...slow, status: 'completed' }]
  const answers = backend.getMockImplementation()!
  backend.mockImplementation((input, init) =>
    String(input).endsWith('/0') ? Promise.reject(new TypeError('Failed')) : answers(input, init),
  )
  await tick()
  expect(titles()).toHaveLength(25)
  backend.mockImplementation(answers)
  await tick()
  expect(titles()).toHaveLength(26)
  expect(tab(/Records/).textContent).toBe('Records (26)')
})

test('the failure of an empty list goes once the server answers again', async () => {
  jobs = []
  const { backend } = open()
  backend.mockImplementation(() => Promise.reject(new TypeError('Failed to fetch')))
  await act(() => vi.advanceTimersByTimeAsync(0))
  expect(screen.getByText('Failed to fetch')).toBeTruthy()
  backend.mockImplementation(() => Promise.resolve(json(envelope([], { total: 0 }))))
  await tick()
  expect(screen.queryByText('Failed to fetch')).toBeNull()
  expect(screen.getByText('No data')).toBeTruthy()
})

test('the coins of a failed job are read again', async () => {
  jobs = [job(50, 'processing')]
  open('/en/creation/tasks?tab=processing')
  await tick()
  expect(useUserStore.getState().creditsBalance).toBeNull()
  jobs = [job(50, 'failed')]
  await tick()
  expect(useUserStore.getState().creditsBalance).toBe('90')
})

test('where the server gives no count, what is loaded counts and the rest can be reached', async () => {
  isCounted = false
  const { container, view } = open()
  await tick()
  expect(tab(/Records/).textContent).toBe('Records (20)')
  await view.show(sentinel(container))
  await tick()
  expect(titles()).toHaveLength(45)
  expect(tab(/Records/).textContent).toBe('Records (45)')
  expect(screen.getByText('No more content')).toBeTruthy()
})

test('a failed job costs nothing, and is charged again when it starts again', async () => {
  jobs = [{ ...job(50, 'failed'), errorMessage: 'Too busy' }]
  const { backend } = open('/en/creation/tasks?tab=processing')
  await tick()
  const card = screen.getByRole('article', { name: 'Job 50' })
  expect(card.textContent).toMatch(/-0.*Creation failed.*Too busy/)

  const retry = within(card).getByRole('button', { name: 'Retry' })
  fireEvent.click(retry)
  fireEvent.click(retry)
  await act(() => vi.advanceTimersByTimeAsync(0))
  expect(card.textContent).toMatch(/-8.*Processing.*Please wait/)
  expect(within(card).queryByRole('button')).toBeNull()
  const paths = backend.mock.calls.map(([address]) => String(address))
  expect(paths.filter((path) => path.endsWith('/retry'))).toHaveLength(1)
  expect(useUserStore.getState().creditsBalance).toBe('90')
})

test('nobody is asked for the jobs of a guest, or while the page is out of sight', async () => {
  const { backend, unmount } = open('/en/creation/tasks?tab=records', false)
  await tick()
  expect(screen.getByText('No data')).toBeTruthy()
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  expect(backend).not.toHaveBeenCalled()

  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  await act(() => vi.advanceTimersByTimeAsync(0))
  expect(backend).toHaveBeenCalledTimes(2)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  await tick()
  expect(backend).toHaveBeenCalledTimes(2)
  hidden.mockRestore()
  unmount()
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(false)
})
