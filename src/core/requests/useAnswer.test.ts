import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { clientMeta, failure, type ApiResponse } from '#/core/http/apiResponse'
import { useAnswer } from './useAnswer'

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

test('a call that throws counts as failed', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { result } = renderHook(() => useAnswer(() => Promise.reject(new Error('broken')), 'a'))
  await waitFor(() => expect(result.current.error).not.toBeNull())
})
