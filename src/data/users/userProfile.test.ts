/*
 * Pins how a backend profile gets numeric counters, and how it is compared with the session's user
 * and turned into one. The cases run on plain objects, without store or network.
 */
import { expect, test } from 'vitest'
import {
  getProfileUsername,
  hasProfileDiffWithStore,
  mapProfileToStoreUser,
  mapStoreUserToProfile,
  normalizeProfile,
} from './userProfile'

test('counters are numbers under either of their names', () => {
  // The main name is asked first, so 3 beats the 9 of `following_count`. A null falls through to
  // the alias and then to 0.
  const record = { followerCount: '12', followingCount: 3, following_count: 9, postsCount: null }
  expect(normalizeProfile(record as object)).toMatchObject({
    followersCount: 12,
    followingCount: 3,
    postsCount: 0,
    photoLikeCount: 0,
  })
})

test('the session learns from a profile only what differs', () => {
  const profile = { id: 1, userID: 7, nickname: 'Ada', profilePictureURL: '/ada.webp', bio: '' }
  const user = mapProfileToStoreUser(profile)
  expect(user).toMatchObject({ id: '7', avatar: '/ada.webp', nickname: 'Ada' })
  expect(hasProfileDiffWithStore(profile, user)).toBe(false)
  // Undefined equals '' in the comparison, and `points` is not a field that the mapping yields.
  expect(hasProfileDiffWithStore(profile, { ...user, bio: undefined, points: 5 })).toBe(false)
  expect(hasProfileDiffWithStore(profile, { ...user, nickname: 'Eve' })).toBe(true)
  expect(hasProfileDiffWithStore(profile, null)).toBe(true)
  expect(mapStoreUserToProfile(user)).toMatchObject({ id: '7', profilePictureURL: '/ada.webp' })
})

test('what a profile lacks stays as the session has it, and its own id is not the account', () => {
  // Without a `userID` no `id` comes out, so 9001 cannot replace the account's '7'.
  expect(mapProfileToStoreUser({ id: 9001, nickname: 'Ada' })).toEqual({ nickname: 'Ada' })
  const user = { id: '7', nickname: 'Ada', email: 'ada@a.test' }
  expect(hasProfileDiffWithStore({ id: 9001, nickname: 'Ada' }, user)).toBe(false)
})

test('a profile without a name still shows one', () => {
  expect(getProfileUsername({ username: '' }, 'ada')).toBe('ada')
  expect(getProfileUsername(null, '')).toBe('-')
})
