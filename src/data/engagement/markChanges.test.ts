import { renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => {
  vi.useFakeTimers({ now: 0 })
  vi.resetModules()
  sessionStorage.clear()
})

/** What a list hears that was kept at a time and is shown again after a reload. */
async function heardSince(keptAt: number, userId: number) {
  vi.resetModules()
  const { useMarkChanges } = await import('./markChanges')
  const { useUserStore } = await import('#/core/session/useUserStore')
  useUserStore.getState().setAuth({ id: userId }, 'token')
  const heard: string[] = []
  renderHook(() => useMarkChanges(({ id }) => heard.push(id), keptAt)).unmount()
  return heard
}

test('a kept list hears what its own person has marked since, for five minutes', async () => {
  const { announceMark } = await import('./markChanges')
  const { useUserStore } = await import('#/core/session/useUserStore')
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const like = (id: string, at: number) => {
    vi.setSystemTime(at)
    announceMark({ kind: 'like', id, isOn: true, count: 1 })
  }
  like('a', 1000)
  like('b', 2000)
  expect(await heardSince(1500, 1)).toEqual(['b'])
  expect(await heardSince(0, 2)).toEqual([])
  like('c', 301_500)
  expect(await heardSince(0, 1)).toEqual(['b', 'c'])
  useUserStore.getState().clearAuth()
  expect(sessionStorage).toHaveLength(0)
})
