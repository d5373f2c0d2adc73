/*
 * Checks how the profile calls unwrap answers of several shapes, share a running request and build
 * their URLs. Each test gives `answer` its routes and replies, then looks at the result or at the
 * calls that the returned mock has recorded.
 */
import { expect, test } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { userProfileApi } from './userProfileApi'

const ada = { id: 1, nickname: 'Ada' }

// An empty list still counts as the list that was looked for: its absent first item reads as null.
test.each([
  ['a list', [ada], ada],
  ['an empty list', [], null],
  ['a wrapped list', { data: [ada] }, ada],
  ['a wrapped record', { data: ada }, ada],
  ['a bare record', ada, ada],
  ['nothing', null, null],
])('finds the own profile in %s', async (_, data, profile) => {
  answer({ 'GET /user-profiles/me': data })
  expect(await userProfileApi.me()).toMatchObject({ success: true, data: profile })
})

test('callers at the same time share one request for the own profile, failures included', async () => {
  const backend = answer({ 'GET /user-profiles/me': () => json(refusal(503, 'Busy'), 503) })
  const [first, second] = await Promise.all([userProfileApi.me(), userProfileApi.me()])
  // The same object and not just an equal one, since both callers await one pending promise.
  expect(first).toBe(second)
  expect(first).toMatchObject({ success: false, data: null, error: { message: 'Busy' } })
  expect(backend).toHaveBeenCalledTimes(1)
  // A settled request clears `pending`, even after a failure, so this call goes out again.
  await userProfileApi.me()
  expect(backend).toHaveBeenCalledTimes(2)
})

test('another profile is the inner record only where that is a record', async () => {
  // 5 is no record, so the outer object is taken as the profile itself.
  answer({ 'GET /user-profiles/7': { data: 5 }, 'GET /user-profiles/8': { data: ada } })
  expect((await userProfileApi.byId(7)).data).toEqual({ data: 5 })
  expect((await userProfileApi.byId('8')).data).toEqual(ada)
})

test('an id cannot lead to another endpoint', async () => {
  const backend = answer({})
  await userProfileApi.byId('../users/me')
  // The encoded slashes keep the id within one path segment. The id '..' fails without a request,
  // so the count below stays at 1.
  expect(backend.mock.calls[0]![0]).toContain('/user-profiles/..%2Fusers%2Fme')
  expect(await userProfileApi.byId('..')).toMatchObject({ success: false, data: null })
  expect(backend).toHaveBeenCalledTimes(1)
})

test('lists are unwrapped and keep their paging', async () => {
  answer({
    'GET /users/7/following': () =>
      json({ success: true, data: { data: [ada] }, meta: { pagination: { has_next: true } } }),
    'GET /users/7/favorites': { items: [ada] },
  })
  expect(await userProfileApi.following(7, { page: 1 })).toMatchObject({
    data: [ada],
    meta: { pagination: { has_next: true } },
  })
  // There is no array at the top or under `data`, so the list is empty.
  expect((await userProfileApi.favorites(7)).data).toEqual([])
  expect(await userProfileApi.mixedFavorites()).toMatchObject({ success: false, data: [] })
})

test('own posts come newest first, whatever the caller asks', async () => {
  const backend = answer({ 'GET /users/me/posts': [] })
  // The fixed order is spread after the caller's query: `likes` is lost and `page` stays.
  await userProfileApi.myPosts({ page: 2, sortBy: 'likes' })
  expect(backend.mock.calls[0]![0]).toContain('?page=2&sortBy=publishedAt&sortOrder=desc')
})

// '' and NaN are passed over for the next field, while 0 and negative amounts count as balances.
test.each([
  [{ availableBalance: '', balance: 0 }, '0'],
  [{ points: { balance: ' 12 ' } }, '12'],
  [{ data: { credits: 7 } }, '7'],
  [{ balance: NaN, amount: '-3' }, '-3'],
  [{ balance: true }, null],
  [7, null],
])('reads the coins in %o', async (data, balance) => {
  answer({ 'GET /users/7/credits/balance': data })
  expect((await userProfileApi.creditsBalance(7)).data).toBe(balance)
})
