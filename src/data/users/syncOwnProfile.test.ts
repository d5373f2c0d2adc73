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

test('an answer from before a change does not take it back', async () => {
  let answerOld = () => {}
  const old = new Promise((resolve) => {
    answerOld = () => resolve({ userID: 'ann', nickname: 'Old', bio: 'Hello' })
  })
  const answers: unknown[] = [old, { userID: 'ann', nickname: 'New', bio: 'Hello' }]
  answer({ 'GET /user-profiles/me': () => answers.shift() })
  signIn('ann')
  const early = syncOwnProfile()
  useUserStore.getState().updateUser({ nickname: 'New' })
  await syncOwnProfile({ anew: true })
  answerOld()
  await early
  expect(useUserStore.getState().user).toMatchObject({ nickname: 'New', bio: 'Hello' })
})
