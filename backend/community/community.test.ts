// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerAs, callerOf } from '../testClient'

const backend = await testBackend()
const guest = callerOf(backend)
let mine: Caller
let other: Caller

beforeEach(async () => {
  mine = await callerAs(backend)
  other = await callerAs(backend, 'yuki_t')
})

/**
 * Tests spread this draft and change single fields. Tag 701 is what brings the post into the
 * topic's own list.
 */
const draft = {
  contentType: 'carousel',
  content: 'Two lamps',
  mediaMetadata: [
    { fileURL: '/media/pictures/001.webp', fileName: 'a.webp', mimeType: 'image/webp' },
  ],
  tagIDs: ['701'],
  visibility: 'public',
  publishToGallery: false,
}
const ids = (rows: { id: string }[]) => rows.map(({ id }) => id)

it('shows a post everywhere from its birth to its end', async () => {
  const { id } = (await mine('POST', '/posts', draft)).data
  // The plaza is asked for images although the draft is a carousel, so carousels have to count as
  // images there. Being first in each list shows that the newest post leads.
  const feeds = ['/posts', '/feed/plaza?contentType=image', '/tags/701/posts?sort=latest']
  for (const path of feeds) expect((await guest('GET', path)).data[0].id).toBe(id)

  // A public post that belongs to somebody else answers 403 to a change, while a private one
  // answers 404 to a guest, as if it did not exist. Its author still finds it in the own list.
  expect((await other('PUT', `/posts/${id}`, draft)).status).toBe(403)
  await mine('PUT', `/posts/${id}`, { ...draft, visibility: 'private' })
  expect((await guest('GET', `/posts/${id}`)).status).toBe(404)
  expect((await mine('GET', '/users/me/posts')).data[0]).toMatchObject({
    id,
    visibility: 'private',
  })

  await mine('DELETE', `/posts/${id}`)
  expect(ids((await mine('GET', '/users/me/posts')).data)).not.toContain(id)
})

it('asks newcomers to wait and to confirm who they are', async () => {
  const account = { username: 'newbie', password: 'letters1' }
  await guest('POST', '/auth/register', account)
  // A fresh account can sign in but may not post yet, which is 403. Without any sign-in the answer
  // is 401.
  const { accessToken } = (await guest('POST', '/auth/login', account)).data
  expect(await callerOf(backend, accessToken)('POST', '/posts', draft)).toMatchObject({
    status: 403,
  })
  expect((await guest('POST', '/posts', draft)).status).toBe(401)
})

it('counts each like once and tells the author', async () => {
  const { id } = (await mine('POST', '/posts', draft)).data
  await other('POST', `/posts/${id}/like`)
  // The second like must change nothing: the count stays at 1. Whether isLiked is true depends on
  // who asks, so the author sees the same count with false.
  await other('POST', `/posts/${id}/like`)
  expect((await other('GET', `/posts/${id}`)).data).toMatchObject({ likesCount: 1, isLiked: true })
  expect((await mine('GET', `/posts/${id}`)).data).toMatchObject({ likesCount: 1, isLiked: false })
  const [news] = (await mine('GET', '/notifications')).data
  expect(news).toMatchObject({ type: 'like', targetID: id, isRead: false })

  const unread = async () => (await mine('GET', '/notifications/unread-count')).data.unreadCount
  const before = await unread()
  await mine('PUT', `/notifications/${news.id}/read`)
  // The count is compared with the one before, because other unread notifications may exist.
  // Reading one takes away exactly one.
  expect(await unread()).toBe(before - 1)
  // A notification can be deleted by its receiver; for anybody else it answers 404.
  expect((await other('DELETE', `/notifications/${news.id}`)).status).toBe(404)
})

it('keeps threads of comments two levels deep', async () => {
  const { id } = (await mine('POST', '/posts', draft)).data
  const say = async (content: string, parentCommentID?: string) =>
    (await other('POST', `/posts/${id}/comment`, { content, parentCommentID })).data.id
  const first = await say('one')
  const answer = await say('two', first)
  // This answers an answer. addComment takes the parentId of "two", which is "one", so "three"
  // joins the thread of "one" beside "two".
  await say('three', answer)
  const [comment] = (await guest('GET', `/posts/${id}/comments?includeReplies=true`)).data
  // Arrays in toMatchObject must have the same length, so the list shows one reply as a preview
  // while repliesCount tells that there are 2. The next request fetches them all, oldest first.
  expect(comment).toMatchObject({ content: 'one', repliesCount: 2, replies: [{ content: 'two' }] })
  const replies = await guest('GET', `/posts/${id}/comments?parentCommentID=${first}`)
  expect(replies.data.map((reply: { content: string }) => reply.content)).toEqual(['two', 'three'])
  // The post counts answers as well: one comment and two replies make 3.
  expect((await guest('GET', `/posts/${id}`)).data.commentsCount).toBe(3)
})

it('answers lists in pages, and one wanted post for a player that starts there', async () => {
  const first = await guest('GET', '/posts?page=1&size=10')
  const second = await guest('GET', '/posts?page=2&size=10')
  // Twenty different ids prove that both pages are full and share no post.
  expect(new Set([...ids(first.data), ...ids(second.data)]).size).toBe(20)
  expect(first.pagination).toMatchObject({ page: 1, has_next: true })
  // A page past the end is an empty list and not an error.
  expect((await guest('GET', '/posts?page=999&size=10')).data).toEqual([])
  // The wanted post stands fifth on the second page, so it would not lead by itself. With a size
  // of 1 the answer has room for nothing else.
  const wanted = second.data[4].id
  expect(ids((await guest('GET', `/recommend?page=1&size=1&postid=${wanted}`)).data)).toEqual([
    wanted,
  ])
})

// The topic has to be found by its name with or without the hash, with a space and in Chinese,
// with the same total as its tag page.
it.each(['neonnights', '#neonnights', '#Neon nights', '霓虹之夜'])(
  'finds the posts of a topic by %s',
  async (keyword) => {
    const topic = await guest('GET', '/tags/701/posts')
    // Without the encoding, a leading # would begin the fragment of the address and the keyword
    // would be lost.
    const result = await guest('GET', `/posts?keyword=${encodeURIComponent(keyword)}`)
    expect(result.pagination.total).toBe(topic.pagination.total)
  },
)

it('shows a follow wherever the person appears', async () => {
  const { data } = await guest('GET', '/users/search?keyword=hugo')
  const [{ id }] = data
  const read = async () => (await other('GET', `/user-profiles/${id}`)).data
  // Unfollowing first gives a known start, whether or not the person was followed already, so the
  // follow below must add exactly one.
  await other('DELETE', `/followers/${id}`)
  const { followersCount } = await read()
  await other('POST', '/followers', { followingId: id })
  expect(await read()).toMatchObject({ isFollowing: true, followersCount: followersCount + 1 })
  const { data: posts } = await other('GET', `/posts?userID=${id}`)
  expect(posts.every((post: { author: { isFollowing: boolean } }) => post.author.isFollowing)).toBe(
    true,
  )
})

it('puts favourites of both kinds into one list, newest first', async () => {
  await other('POST', '/posts/10001/favorite')
  // A second between the two gives them different times; otherwise newest first would not settle
  // their order.
  backend.advance(1000)
  const { data: works } = await guest('GET', '/gallery?size=1')
  expect((await other('POST', `/gallery/${works[0].id}/favorite`)).data.favoritesCount).toBe(
    works[0].favoritesCount + 1,
  )
  const { data } = await other('GET', '/users/me/favorites/all')
  // The expected list has two rows and must match in length, so this account may hold no other
  // favourites.
  expect(data).toMatchObject([
    { kind: 'gallery', gallery: { id: works[0].id, isFavorited: true } },
    { kind: 'post', post: { id: '10001' } },
  ])
})
