import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer } from '#/test/answer'
import { syncOwnProfile } from './syncOwnProfile'

const signIn = (id: string) => useUserStore.getState().setAuth({ id, email: `${id}@a.test` }, id)

test('each session has a request of its own, and a late answer changes nobody else', async () => {
  const tokens: (string | null)[] = []
  const backend = answer({
    'GET /user-profiles/me': ({ init }: { init: RequestInit }) => {
      const token = new Headers(init.headers).get('Authorization')
      tokens.push(token)
      return { id: 9, userID: token!.slice(7), nickname: `Name of ${token!.slice(7)}` }
    },
  })
  signIn('ann')
  const early = syncOwnProfile()
  signIn('bob')
  const late = syncOwnProfile()
  expect(await early).toMatchObject({ success: false })
  expect(await late).toMatchObject({ data: { followersCount: 0 } })
  expect(tokens).toEqual(['Bearer ann', 'Bearer bob'])
  expect(backend).toHaveBeenCalledTimes(2)
  expect(useUserStore.getState().user).toEqual({
    id: 'bob',
    nickname: 'Name of bob',
    email: 'bob@a.test',
  })
})
