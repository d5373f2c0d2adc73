// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerAs, callerOf } from '../testClient'

const day = 86_400_000

const backend = await testBackend()
const guest = callerOf(backend)
let mine: Caller
let other: Caller

beforeEach(async () => {
  mine = await callerAs(backend)
  other = await callerAs(backend, 'yuki_t')
})

/**
 * A page of one is enough, because the running competition leads the list. It keeps that place
 * after it has ended, which the test of entries relies on.
 */
const running = async () => (await guest('GET', '/competitions?page=1&size=1')).data[0]

it('shows the running competition first, then those that ended', async () => {
  // Fifteen competitions fill one page of ten and half of the next: one active and 14 ended. The
  // third page is therefore empty.
  const pages = [1, 2, 3].map((page) => guest('GET', `/competitions?page=${page}&size=10`))
  const [first, second, past] = (await Promise.all(pages)).map(({ data }) => data)
  const [featured, ...ended] = [...first, ...second]
  expect(featured.status).toBe('active')
  expect(ended.map(({ status }) => status)).toEqual(Array(14).fill('ended'))
  expect(past).toEqual([])
  expect((await guest('GET', '/competitions?status=active')).data).toEqual([featured])
  expect((await guest('GET', `/competitions/${featured.id}`)).data).toEqual(featured)
  expect((await guest('GET', '/competitions/1')).status).toBe(404)
})

it('counts a post under its tag as an entry until it ends', async () => {
  const { id: competition, hashtagId, participantCount } = await running()
  const entries = `/competitions/${competition}/entries`
  // An entry names its post in refPostId, so that is what gets compared with the id of the new
  // post.
  const postsOf = async (call: Caller, path: string) =>
    (await call('GET', path)).data.map(({ refPostId }: { refPostId: string }) => refPostId)
  const draft = {
    contentType: 'image',
    content: 'Wish you were here',
    mediaMetadata: [{ fileURL: '/media/pictures/001.webp', mimeType: 'image/webp' }],
    tagIDs: [hashtagId],
    visibility: 'public',
  }

  const { id } = (await mine('POST', '/posts', draft)).data
  expect((await running()).participantCount).toBe(participantCount + 1)
  // The page has room for one entry, and postid makes it the wanted one wherever it would stand by
  // rank.
  expect(await postsOf(guest, `${entries}?id=${competition}&page=1&size=1&postid=${id}`)).toEqual([
    id,
  ])
  expect(await postsOf(mine, `${entries}/my`)).toContain(id)
  expect((await postsOf(mine, '/competitions/my/entries'))[0]).toBe(id)
  // The large size makes sure that the post is missing because it belongs to somebody else, not
  // because it is on a later page.
  expect(await postsOf(other, `${entries}/my?size=99`)).not.toContain(id)
  expect((await guest('GET', '/competitions/my/entries')).status).toBe(401)

  // Making the post private takes it out of the entries that guests see.
  await mine('PUT', `/posts/${id}`, { ...draft, visibility: 'private' })
  expect(await postsOf(guest, `${entries}?size=99`)).not.toContain(id)

  // Thirty days carry the clock past the end. From then on a new post with this tag is refused,
  // but a post that already had it can still be edited and made public again.
  backend.advance(30 * day)
  expect((await running()).status).toBe('ended')
  expect(await other('POST', '/posts', draft)).toMatchObject({
    status: 400,
    message: expect.stringContaining('has ended'),
  })
  expect((await mine('PUT', `/posts/${id}`, draft)).status).toBe(200)
})

it('orders entries by heat, or by likes where a player asks for it', async () => {
  const { id } = await running()
  const figures = async (key: string, query: string) =>
    (await guest('GET', `/competitions/${id}/entries?size=99${query}`)).data.map(
      (entry: Record<string, number>) => entry[key],
    )
  // Without a query the order is by hotScore; the second case asks for likes as a player does.
  for (const [key, query] of [
    ['hotScore', ''],
    ['likeCount', '&sortBy=likeCount&sortOrder=DESC'],
  ] as const) {
    const shown = await figures(key, query)
    // An empty or very short list would count as sorted, so the check needs more than twenty
    // entries to mean something.
    expect(shown.length).toBeGreaterThan(20)
    // toSorted returns a copy, so shown keeps the order of the answer. With sort both sides would
    // be the same array.
    expect(shown).toEqual(shown.toSorted((a: number, b: number) => b - a))
  }
})

it('ranks the creators of this week and of the one before', async () => {
  const ranking = async (query = '') =>
    (await mine('GET', `/creators/leaderboard/growth?page=1&size=30${query}`)).data
  const now = await ranking()
  expect(now.items).toHaveLength(30)

  // The client goes back seven days from the date as it is written.
  const weekStart = new Date(Date.parse(now.period.startAt.slice(0, 10)) - 7 * day)
    .toISOString()
    .slice(0, 10)
  // A date without a time is read as midnight UTC and written back in UTC, so going back seven
  // days cannot slip to a neighbouring day. The answer then starts that date at midnight in
  // +08:00.
  const before = await ranking(`&weekStart=${weekStart}`)
  expect(before.period.startAt).toBe(`${weekStart}T00:00:00+08:00`)
  expect(before.items).toHaveLength(30)
  expect(before.items).not.toEqual(now.items)

  const [first] = now.items
  // A post that is already liked would add nothing, so one is picked that this caller has not
  // liked yet.
  const [post] = (await mine('GET', `/posts?userID=${first.userId}`)).data.filter(
    ({ isLiked }: { isLiked: boolean }) => !isLiked,
  )
  await mine('POST', `/posts/${post.id}/like`)
  await mine('POST', '/followers', { followingId: first.userId })
  // The like and the follow together raise the score by one, and the leader stays in first place.
  expect((await ranking()).items[0]).toMatchObject({
    userId: first.userId,
    growthScore: first.growthScore + 1,
    isFollowing: true,
  })
  // The new like falls into the current week, so the score of the week before must not move.
  expect((await ranking(`&weekStart=${weekStart}`)).items[0].growthScore).toBe(
    before.items[0].growthScore,
  )
  // Text that is no date is refused with 400 instead of falling back to the current week.
  expect((await guest('GET', '/creators/leaderboard/growth?weekStart=soon')).status).toBe(400)
})
