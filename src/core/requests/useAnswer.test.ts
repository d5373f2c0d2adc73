import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { clientMeta, failure, type ApiResponse } from '#/core/http/apiResponse'
import { useUserStore } from '#/core/session/useUserStore'
import { useAnswer } from './useAnswer'
import { useAskedAgain } from './useAskedAgain'

const success = <T>(data: T): ApiResponse<T> => ({ success: true, data, meta: clientMeta() })

/** Calls that wait until the test answers them. */
function open(firstKey: string | null, known?: (before: string | null) => string | null) {
  const calls: { signal: AbortSignal; answer: (given: ApiResponse<string>) => Promise<void> }[] = []
  const call = (signal: AbortSignal) =>
    new Promise<ApiResponse<string>>((resolve) =>
      calls.push({ signal, answer: (given) => act(async () => resolve(given)) }),
    )
  const hook = renderHook(({ key }) => useAnswer(call, key, known), {
    initialProps: { key: firstKey },
  })
  return { ...hook, calls, go: (key: string | null) => hook.rerender({ key }) }
}

test('waits without a key, then asks, and asks anew for another one', async () => {
  const { result, calls, go } = open(null)
  expect(calls).toHaveLength(0)
  expect(result.current.loading).toBe(true)
  go('a')
  await calls[0]!.answer(success('first'))
  expect(result.current).toMatchObject({ data: 'first', loading: false, error: null })
  go('b')
  expect(result.current).toMatchObject({ data: null, loading: true })
})

test('an answer that comes after the key has changed is dropped', async () => {
  const { result, calls, go } = open('a')
  go('b')
  expect(calls[0]!.signal.aborted).toBe(true)
  await calls[1]!.answer(success('of b'))
  await calls[0]!.answer(success('of a'))
  expect(result.current.data).toBe('of b')
})

test('a stored copy stands until the answer, and stays when there is none', async () => {
  const known = vi.fn(() => 'from last time')
  const { result, calls, go } = open('a', known)
  expect(result.current).toMatchObject({ data: 'from last time', loading: true })
  await calls[0]!.answer(failure(500, 'Closed today'))
  expect(result.current).toMatchObject({ data: 'from last time', loading: false })
  expect(result.current.error?.message).toBe('Closed today')
  go('a')
  expect(known).toHaveBeenCalledTimes(1)
  act(result.current.reload)
  expect(result.current).toMatchObject({ loading: true, error: null })
  await calls[1]!.answer(success('new'))
  expect(result.current.data).toBe('new')
})

test('the record before can stand until the next one has come', async () => {
  const { result, calls, go } = open('a', (before) => before)
  await calls[0]!.answer(success('of a'))
  go('b')
  expect(result.current).toMatchObject({ data: 'of a', loading: true })
  await calls[1]!.answer(success('of b'))
  expect(result.current).toMatchObject({ data: 'of b', loading: false })
})

const signIn = () => act(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))

test('what was refused to nobody is asked for again once somebody has signed in', async () => {
  const { result, calls, go } = open('a')
  await calls[0]!.answer(failure(401, 'Unauthorized'))
  signIn()
  expect(result.current).toMatchObject({ loading: true, error: null })
  await calls[1]!.answer(success('for 7'))
  signIn()
  expect(calls).toHaveLength(2)
  go('b')
  await calls[2]!.answer(failure(401, 'Unauthorized'))
  act(() => useUserStore.getState().confirmAuth({ id: 7 }))
  expect(calls).toHaveLength(4)
})

test('a lost answer can be asked for again by itself, later each time, but not a refusal', async () => {
  vi.useFakeTimers()
  const answers = [failure(0, ''), failure(503, ''), failure(1007, 'No')]
  answers[2]!.error!.status = 400
  const call = vi.fn(async () => answers.shift()!)
  const { result } = renderHook(() => useAskedAgain(useAnswer(call, 'a')))
  const sent = async (ms: number) => {
    await act(() => vi.advanceTimersByTimeAsync(ms))
    return call.mock.calls.length
  }
  expect([await sent(0), await sent(999), await sent(1)]).toEqual([1, 1, 2])
  expect([await sent(1999), await sent(1)]).toEqual([2, 3])
  expect(result.current.failures).toBe(3)
  expect(await sent(600_000)).toBe(3)
})

test('a call that throws counts as failed', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { result } = renderHook(() => useAnswer(() => Promise.reject(new Error('broken')), 'a'))
  await waitFor(() => expect(result.current.error).not.toBeNull())
})
