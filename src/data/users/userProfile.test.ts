import { expect, test } from 'vitest'
import {
  getProfileUsername,
  hasProfileDiffWithStore,
  mapProfileToStoreUser,
  mapStoreUserToProfile,
  normalizeProfile,
  resolveUserId,
} from './userProfile'

test('counters are numbers under either of their names', () => {
  const record = { followerCount: '12', followingCount: 3, following_count: 9, postsCount: null }
  expect(normalizeProfile(record as object)).toMatchObject({
    followersCount: 12,
    followingCount: 3,
    postsCount: 0,
    photoLikeCount: 0,
  })
})

test('the first usable id wins', () => {
  expect(resolveUserId({ id: 0, userID: 9 }, 3)).toBe('9')
  expect(resolveUserId(null, 3)).toBe('3')
  expect(resolveUserId({ id: ' ' })).toBeNull()
})

test('the session learns from a profile only what differs', () => {
  const profile = { id: 1, userID: 7, nickname: 'Ada', profilePictureURL: '/ada.webp', bio: '' }
  const user = mapProfileToStoreUser(profile)
  expect(user).toMatchObject({ id: '7', avatar: '/ada.webp', nickname: 'Ada' })
  expect(hasProfileDiffWithStore(profile, user)).toBe(false)
  expect(hasProfileDiffWithStore(profile, { ...user, bio: undefined, points: 5 })).toBe(false)
  expect(hasProfileDiffWithStore(profile, { ...user, nickname: 'Eve' })).toBe(true)
  expect(hasProfileDiffWithStore(profile, null)).toBe(true)
  expect(mapStoreUserToProfile(user)).toMatchObject({ id: '7', profilePictureURL: '/ada.webp' })
})

test('a profile without a name still shows one', () => {
  expect(getProfileUsername({ username: '' }, 'ada')).toBe('ada')
  expect(getProfileUsername(null, '')).toBe('-')
})
