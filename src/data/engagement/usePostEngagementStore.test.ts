import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { syncPostEngagementPatch, usePostEngagementStore } from './usePostEngagementStore'

const patches = () => usePostEngagementStore.getState().patches

beforeEach(() => {
  useUserStore.getState().clearAuth()
  usePostEngagementStore.setState({ patches: {} })
})

test('patches of one item add up and leave the others alone', () => {
  syncPostEngagementPatch('gallery:42', { isLiked: false })
  const other = patches()['gallery:42']
  syncPostEngagementPatch(42, { isLiked: true, likesCount: 11 })
  syncPostEngagementPatch('42', { favoritesCount: 3 })
  expect(patches()['42']).toEqual({ isLiked: true, likesCount: 11, favoritesCount: 3 })
  expect(patches()['gallery:42']).toBe(other)

  const listener = vi.fn()
  const stop = usePostEngagementStore.subscribe(listener)
  syncPostEngagementPatch('', { isLiked: true })
  expect(listener).not.toHaveBeenCalled()
  stop()
})

test('patches end with the person, not with their session or a fresh record of them', () => {
  const { setAuth, setUser, clearAuth, expireAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  syncPostEngagementPatch(1, { isLiked: true })
  setUser({ id: '7', nickname: 'Neo' })
  expireAuth()
  setAuth({ id: 7 }, 'token')
  expect(patches()['1']).toEqual({ isLiked: true })

  expireAuth()
  setAuth({ id: 8 }, 'token')
  expect(patches()).toEqual({})

  syncPostEngagementPatch(1, { isLiked: true })
  clearAuth()
  expect(patches()).toEqual({})
})
