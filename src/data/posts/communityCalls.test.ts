import { expect, test } from 'vitest'
import { buildCreatePostCommentParams } from '#/data/comments/commentApi'
import { followUser, getUsersRecommend } from '#/data/creators/followApi'
import { getBackgroundImageByKey } from '#/data/homepage/homepageApi'
import { answer } from '#/test/answer'
import { getPosts } from './postApi'
import { isPostEmailUnbound, updatePost, type PostCreateRequest } from './publishingApi'

async function sent(call: () => Promise<unknown>) {
  const backend = answer({})
  await call()
  const [address, init] = backend.mock.lastCall!
  return [init?.method, String(address).replace(/^.*\/api/, ''), init?.body]
}

test.each([
  [() => getPosts({ userID: ' ', sortBy: 'likes' }), '/posts?userID=+&sortBy=likes'],
  [
    () => getPosts({ userId: 0, sortBy: 'likes' }),
    '/posts?userId=0&sortBy=created_at&sortOrder=desc',
  ],
  [() => getUsersRecommend(), '/users/recommend?page=1&size=5'],
  [() => getUsersRecommend({ size: 10 }), '/users/recommend?page=1&size=10'],
  [() => getBackgroundImageByKey('a b/c'), '/background-images/key/a%20b%2Fc'],
])('%s asks for %s', async (call, address) => expect((await sent(call))[1]).toBe(address))

test('what is sent along', async () => {
  expect(await sent(() => followUser(123))).toEqual(['POST', '/followers', '{"followingId":"123"}'])
  const body = { content: 'A cat' } as PostCreateRequest
  expect(await sent(() => updatePost(7, body))).toEqual(['PUT', '/posts/7', '{"content":"A cat"}'])
})

test.each([
  [null, {}],
  [' ', {}],
  [0, { parentCommentID: '0' }],
])('a comment below %j', (parent, more) =>
  expect(buildCreatePostCommentParams(1, '2', ' hi ', parent)).toEqual({
    content: 'hi',
    postID: 1,
    userID: '2',
    ...more,
  }),
)

test('an e-mail address counts as bound unless either field says no', () => {
  expect(isPostEmailUnbound({ emailBound: null })).toBe(false)
  expect(isPostEmailUnbound({ emailBound: true, email_bound: false })).toBe(true)
})
