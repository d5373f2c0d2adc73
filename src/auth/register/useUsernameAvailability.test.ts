import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { useUsernameAvailability } from './useUsernameAvailability'

test('a late answer says nothing about the name that stands in the field by now', async () => {
  const replies = new Map<string, (data: object) => void>()
  answer({
    'GET /auth/username-available': ({ url }: { url: URL }) =>
      new Promise((resolve) => replies.set(url.searchParams.get('username')!, resolve)),
  })
  const { result } = renderHook(() => useUsernameAvailability('en'))
  let first!: Promise<{ status: string }>
  await act(async () => void (first = result.current.check('river')))
  expect(result.current.status).toBe('checking')
  act(() => result.current.edit('river2'))
  expect(result.current.status).toBe('idle')
  await act(async () => replies.get('river')!({ available: false, message: 'Taken' }))
  expect(result.current.status).toBe('idle')
  expect(await first).toMatchObject({ status: 'unavailable', message: 'Taken' })

  await act(async () => void result.current.check('river2'))
  await act(async () => replies.get('river2')!({ isAvailable: true }))
  act(() => result.current.edit(' river2 '))
  expect(result.current.status).toBe('available')
})
