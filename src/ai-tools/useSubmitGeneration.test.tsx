import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { PageCover } from '#/navigation/pageCover'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { useSubmitGeneration } from './useSubmitGeneration'

const request = {
  generationParameters: {},
  publishToGallery: true,
  templateID: '7',
  toolID: '7',
  userID: '1',
}

function Form({ name }: { name?: string }) {
  const { submitting, submit } = useSubmitGeneration(name)
  return <button onClick={() => void submit(request)}>{submitting ? 'Busy' : 'Go'}</button>
}

function open(create: () => unknown, page = <Form />) {
  const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
  setAppMessage(toasts)
  const events = vi.fn()
  vi.stubGlobal('gtag', events)
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const created = vi.fn(create)
  answer({ 'POST /ai-generations': created, 'GET /users/1/credits/balance': { balance: '90' } })
  return { toasts, events, created, ...renderAt('/en/creation/tools/one-stop', page) }
}

test('two presses start and pay for one job, which the task list then follows', async () => {
  const { toasts, events, created, router } = open(() => ({ id: '9' }))
  fireEvent.click(screen.getByRole('button'))
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(router.state.location.pathname).toBe('/en/creation/tasks'))
  expect(created).toHaveBeenCalledOnce()
  expect(toasts.success).toHaveBeenCalledWith('Submitted successfully')
  const told = { toolID: '7', result: 'success', error_code: null }
  expect(events.mock.calls).toEqual([['event', 'generation_click', told]])
  await waitFor(() => expect(useUserStore.getState().creditsBalance).toBe('90'))
  expect(screen.getByRole('button').textContent).toBe('Busy')
})

test('a refusal is told, and the next press tries again', async () => {
  const { toasts, events, created, router } = open(() => json(refusal(402, 'Too few coins'), 402))
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(toasts.error).toHaveBeenCalledWith('Too few coins'))
  expect(events.mock.calls[0]![2]).toEqual({ toolID: '7', result: 'fail', error_code: 402 })
  fireEvent.click(await screen.findByRole('button', { name: 'Go' }))
  await waitFor(() => expect(created).toHaveBeenCalledTimes(2))
  expect(router.state.location.pathname).toBe('/en/creation/tools/one-stop')
})

test('whoever has left before the answer stays where they are', async () => {
  let release = () => {}
  const { toasts, router, unmount } = open(
    () => new Promise((resolve) => (release = () => resolve({ id: '9' }))),
  )
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(screen.getByRole('button').textContent).toBe('Busy'))
  unmount()
  await act(async () => release())
  await waitFor(() => expect(toasts.success).toHaveBeenCalled())
  expect(router.state.location.pathname).toBe('/en/creation/tools/one-stop')
})

/** The page that serves every tool: what it shows can change, and a post can lie over it. */
function Page() {
  const [{ name, covered }, show] = useState({ name: '7', covered: false })
  return (
    <PageCover value={covered}>
      <button onClick={() => show({ name: '7', covered })}>First tool</button>
      <button onClick={() => show({ name: '8', covered })}>Next tool</button>
      <button onClick={() => show({ name, covered: !covered })}>Post</button>
      <Form name={name} />
    </PageCover>
  )
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

/** An order that is under way until it is released. */
async function order() {
  let release = () => {}
  const create = () => new Promise((resolve) => (release = () => resolve({ id: '9' })))
  const opened = open(create, <Page />)
  press('Go')
  await screen.findByRole('button', { name: 'Busy' })
  return { ...opened, release }
}

test.each([
  ['with the next tool open, nobody is led away from it', 'Next tool', 'Go'],
  ['under a post the way to the tasks waits for the way back', 'Post', 'Busy'],
])('%s', async (_, leave, state) => {
  const { toasts, router, release } = await order()
  press(leave)
  await act(async () => release())
  await waitFor(() => expect(toasts.success).toHaveBeenCalled())
  expect(router.state.location.pathname).toBe('/en/creation/tools/one-stop')
  expect(screen.getByRole('button', { name: state })).toBeTruthy()
  if (leave !== 'Post') return
  press('Post')
  await waitFor(() => expect(router.state.location.pathname).toBe('/en/creation/tasks'))
})

test('whoever goes on from the post to another form is led away neither there nor on return', async () => {
  const { toasts, router, release } = await order()
  press('Post')
  await act(async () => release())
  await waitFor(() => expect(toasts.success).toHaveBeenCalled())
  press('Next tool')
  press('Post')
  press('First tool')
  expect(screen.getByRole('button', { name: 'Go' })).toBeTruthy()
  expect(router.state.location.pathname).toBe('/en/creation/tools/one-stop')
})

test('whoever only has to sign in again still hears that the order is paid', async () => {
  const { toasts } = open(() => {
    useUserStore.getState().expireAuth()
    return { id: '9' }
  })
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(toasts.success).toHaveBeenCalled())
  expect(screen.getByRole('button').textContent).toBe('Busy')
})

test('nobody else hears of an order whose person has signed out', async () => {
  const { toasts, router } = open(() => {
    useUserStore.getState().clearAuth()
    return { id: '9' }
  })
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(useUserStore.getState().user).toBeNull())
  await screen.findByRole('button', { name: 'Go' })
  expect(toasts.success).not.toHaveBeenCalled()
  expect(router.state.location.pathname).toBe('/en/creation/tools/one-stop')
})
