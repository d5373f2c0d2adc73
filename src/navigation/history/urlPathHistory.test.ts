import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { getUrlPathHistory, pushUrlPathHistory } from './urlPathHistory'

const KEY = 'feedback-url-path-history'
const paths = (limit?: number) => getUrlPathHistory(limit).map((visit) => visit.path)

test('visits are kept without locale, repeats and sign-in tokens, newest first', () => {
  pushUrlPathHistory('/en/community')
  pushUrlPathHistory('/jp/community', '?')
  pushUrlPathHistory('/en/community', '?tab=topic')
  pushUrlPathHistory('/en/auth/oauth-callback', '?token=secret&status=ok&code=1')
  pushUrlPathHistory('/en')
  pushUrlPathHistory('fr/x')
  expect(paths()).toEqual([
    '/fr/x',
    '/',
    '/auth/oauth-callback?status=ok',
    '/community?tab=topic',
    '/community',
  ])
  expect(paths(2.7)).toHaveLength(2)
  expect(paths(-3)).toHaveLength(5)
  expect(paths(Number.NaN)).toHaveLength(5)
})

test('the 50 latest stay; entries that are none are dropped', () => {
  localStorage.setItem(KEY, JSON.stringify([null, { path: '/old' }, 'x']))
  for (let i = 0; i < 60; i++) pushUrlPathHistory(`/en/${i}`)
  expect(paths()).toHaveLength(50)
  expect(paths(1)).toEqual(['/59'])
  expect(localStorage.getItem(KEY)).not.toContain('/old')
})

test('visits are for the eyes of the person who made them; the first one keeps those from before', () => {
  const { setAuth, clearAuth } = useUserStore.getState()
  pushUrlPathHistory('/en/a')
  setAuth({ id: 7 }, 'token')
  pushUrlPathHistory('/en/b')
  expect(paths()).toEqual(['/b', '/a'])
  clearAuth()
  expect(paths()).toEqual([])
  // A step back onto a page of the last person.
  pushUrlPathHistory('/en/b')
  setAuth({ id: 8 }, 'token')
  expect(paths()).toEqual([])
  setAuth({ id: 7 }, 'token')
  expect(paths()).toEqual(['/b', '/a'])
  clearAuth()
})

test('storage that is broken or refused is an empty history', () => {
  localStorage.setItem(KEY, '{"a":')
  expect(paths()).toEqual([])
  vi.stubGlobal('localStorage', undefined)
  pushUrlPathHistory('/en/x')
  expect(paths()).toEqual([])
})
