import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import {
  ann,
  backend,
  bodyOf,
  comment,
  me,
  OfPost,
  OfPostInAddress,
  OfWork,
  onTopLevelCommentCreated,
  requests,
  scrollTo,
  send,
} from '#/test/commentThreads'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'

const toasts = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }

beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(toasts)
  useUserStore.getState().setAuth(me, 'token')
})

const article = (text: string) => screen.getByText(text).closest('article')!

test('a thread opens, and who answers a reply is placed last and names the person', async () => {
  const mock = backend()
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click(await screen.findByText('—— Show 2 replies'))
  await screen.findByText('dan says 4')
  expect(screen.queryByText(/Show/)).toBeNull()

  const reply = screen.getByText('بن says 2').closest('li')!
  fireEvent.click(within(reply).getByText('Reply'))
  send('true', within(reply).getByRole('textbox'))
  await waitFor(() => expect(article('ann says 1').textContent).toMatch(/dan says 4.*@بن true/))
  expect(bodyOf(mock, '/posts/5/comment')).toEqual({
    ...{ content: '@بن true', postID: '5', userID: 7, parentCommentID: '1' },
  })
  expect(screen.getAllByRole('textbox')).toHaveLength(1)
  expect(onTopLevelCommentCreated).not.toHaveBeenCalled()
  expect(scrollTo).not.toHaveBeenCalled()
})

test.each([
  ['which the backend names', (mine: object) => mine],
  ['which it does not name', () => null],
])('who adds an answer, %s, finds all others, and that one once', async (_, answered) => {
  const replies = [comment(2, 'ben'), comment(3, 'cat')]
  backend({
    'GET /posts/5/comments': ({ url }: { url: URL }) =>
      url.searchParams.has('parentCommentID')
        ? replies
        : [{ ...ann, repliesCount: 2, replies: [comment(2, 'ben')] }],
    'POST /posts/5/comment': () => {
      replies.push(comment(9, 'neo', { author: me, content: 'So do I' }))
      return answered(replies[2]!)
    },
  })
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click((await screen.findAllByText('Reply'))[0]!)
  send('So do I', within(article('ann says 1')).getByRole('textbox'))
  await screen.findByText('So do I')
  fireEvent.click(screen.getByText('—— Show 1 replies'))
  await screen.findByText('cat says 3')
  expect(screen.getAllByText('So do I')).toHaveLength(1)
  expect(screen.queryByText(/Show/)).toBeNull()
})

test('an answer names the person once, and blanks are none', async () => {
  const mock = backend()
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click(within((await screen.findByText('بن says 2')).closest('li')!).getByText('Reply'))
  send('   ', screen.getAllByRole('textbox')[0])
  send('@بن true', screen.getAllByRole('textbox')[0])
  await screen.findByText('@بن true')
  expect(bodyOf(mock, '/posts/5/comment')).toMatchObject({ content: '@بن true' })
})

test('the field for an answer opens empty, closes again, and leaves the main one alone', async () => {
  const mock = backend({ 'GET /posts/5/comments': [ann, comment(6, 'fay')] })
  renderAt('/en', <OfPost id="5" />)
  const answerTo = async (text: string) => {
    await screen.findByText(text)
    fireEvent.click(within(article(text)).getAllByText('Reply')[0]!)
  }
  await answerTo('ann says 1')
  fireEvent.change(screen.getAllByRole('textbox')[0]!, { target: { value: 'For Ann' } })
  await answerTo('fay says 6')
  expect(within(article('fay says 6')).getByRole<HTMLInputElement>('textbox').value).toBe('')
  await answerTo('fay says 6')
  expect(screen.getAllByRole('textbox')).toHaveLength(1)

  await answerTo('ann says 1')
  send('For all')
  await screen.findByText('For all')
  expect(bodyOf(mock, '/posts/5/comment')).not.toHaveProperty('parentCommentID')
})

test('comments that nobody sees yet are not asked for', async () => {
  const mock = backend()
  renderAt('/en', <OfPost id="5" isSeen={false} />)
  await act(() => new Promise((done) => setTimeout(done, 20)))
  expect(requests(mock, '/comments')).toBe(0)
})

test('a long thread goes on page by page, with the own answer at its end', async () => {
  const replies = Array.from({ length: 14 }, (_, place) => comment(10 + place, 'ben'))
  backend({
    'GET /posts/5/comments': ({ url }: { url: URL }) => {
      const page = Number(url.searchParams.get('page'))
      return url.searchParams.has('parentCommentID')
        ? replies.slice(10 * page - 10, 10 * page)
        : [{ ...ann, repliesCount: 14, replies: replies.slice(0, 1) }]
    },
  })
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click((await screen.findAllByText('Reply'))[0]!)
  send('mine', within(article('ann says 1')).getByRole('textbox'))
  await screen.findByText('mine')
  fireEvent.click(screen.getByText('—— Show 13 replies'))
  fireEvent.click(await screen.findByText('—— Show 4 replies'))
  await screen.findByText('ben says 23')
  expect(article('ann says 1').textContent).toMatch(/ben says 10.*says 19.*says 20.*says 23.*mine/)
  expect(screen.queryByText(/Show/)).toBeNull()
})

test('who answers many times before the thread is read reaches all that others said', async () => {
  const replies = Array.from({ length: 12 }, (_, place) => comment(10 + place, 'ben'))
  backend({
    'GET /posts/5/comments': ({ url }: { url: URL }) => {
      const page = Number(url.searchParams.get('page'))
      return url.searchParams.has('parentCommentID')
        ? replies.slice(10 * page - 10, 10 * page)
        : [{ ...ann, repliesCount: 12, replies: replies.slice(0, 1) }]
    },
    'POST /posts/5/comment': ({ body }: { body: { content: string } }) => {
      const mine = comment(10 + replies.length, 'neo', { author: me, content: body.content })
      replies.push(mine)
      return mine
    },
  })
  renderAt('/en', <OfPost id="5" />)
  await screen.findByText('ann says 1')
  for (let number = 1; number <= 9; number++) {
    fireEvent.click(within(article('ann says 1')).getAllByText('Reply')[0]!)
    send(`Thanks ${number}`, within(article('ann says 1')).getByRole('textbox'))
    await screen.findByText(`Thanks ${number}`)
  }
  while (screen.queryByText(/Show \d/)) {
    const shown = screen.getAllByText('Reply').length
    fireEvent.click(screen.getByText(/Show \d/))
    await waitFor(() => expect(screen.getAllByText('Reply').length).toBeGreaterThan(shown))
  }
  const texts = replies.map(({ content }) => content)
  expect(article('ann says 1').textContent).toMatch(new RegExp(texts.join('.*')))
})

test('a new comment comes last; one that the server has not named can be neither liked nor answered', async () => {
  backend({ 'POST /posts/5/comment': null })
  renderAt('/en', <OfPost id="5" />)
  await screen.findByText('ann says 1')
  send(' hello ')
  const created = (await screen.findByText('hello')).closest('article')!
  expect(screen.getAllByRole('article').pop()).toBe(created)
  expect(onTopLevelCommentCreated.mock.calls).toEqual([['5']])
  expect(within(created).getByText('neo')).toBeTruthy()
  for (const name of ['Reply', 'like comment']) {
    expect(within(created).getByRole<HTMLButtonElement>('button', { name }).disabled).toBe(true)
  }
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('')
})

test('the list scrolls to a new comment only when it is drawn', async () => {
  const lists: ((list: object[]) => void)[] = []
  backend({ 'GET /posts/5/comments': () => new Promise((resolve) => lists.push(resolve)) })
  renderAt('/en', <OfPost id="5" />)
  send('hello')
  await waitFor(() => expect(lists).toHaveLength(2))
  await act(() => new Promise((done) => setTimeout(done, 50)))
  expect(scrollTo).not.toHaveBeenCalled()
  lists[1]!([ann, comment(50, 'neo', { author: me, content: 'hello' })])
  await screen.findByText('hello')
  await waitFor(() => expect(scrollTo).toHaveBeenCalledTimes(1))
})

test.each([
  [
    'the check',
    { 'POST /content-audit/text': { status: 'rejected', message: 'Be kind' } },
    'Be kind',
  ],
  [
    'the server, in its details',
    {
      'POST /posts/5/comment': () =>
        json({ success: false, error: { code: 1, details: [{}, { message: 'Too long' }] } }, 400),
    },
    'Too long',
  ],
  [
    'the server, without a word',
    { 'POST /posts/5/comment': () => json(refusal(1, ''), 500) },
    '评论发布失败，请稍后重试',
  ],
])('a text refused by %s stays in its field', async (_, routes, reason) => {
  const mock = backend(routes)
  renderAt('/en', <OfPost id="5" />)
  await screen.findByText('ann says 1')
  send('hello')
  const dialog = await screen.findByRole('dialog', { name: '评论发布失败' })
  expect(dialog.textContent).toContain(reason)
  fireEvent.click(within(dialog).getByRole('button'))
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('hello')
  const sent = mock.mock.calls.filter(([url]) => String(url).endsWith('/posts/5/comment'))
  expect(sent).toHaveLength(reason === 'Be kind' ? 0 : 1)
  expect(toasts.success).not.toHaveBeenCalled()
})

test.each([
  ['post', OfPost, '/posts/5', 'ann says 1'],
  ['work', OfWork, '/gallery/5', 'ann says 1'],
])(
  'a comment on a %s whose answer is lost is found when it is sent again',
  async (_, Screen, path, known) => {
    const list = [comment(1, 'ann')]
    let isDown = false
    const mock = answer({
      [`GET ${path}/comments`]: () =>
        isDown ? json(refusal(503, 'Busy'), 503) : [...list].reverse(),
      'POST /content-audit/text': { status: 'approved' },
      [`POST ${path}/comment`]: ({ body }: { body: { content: string } }) => {
        const createdAt = new Date().toISOString()
        list.push(comment(50, 'neo', { author: me, content: body.content, createdAt }))
        isDown = true
        throw new TypeError('Failed to fetch')
      },
    })
    renderAt('/en', <Screen id="5" />)
    await screen.findByText(known)
    send('hello')
    fireEvent.click(within(await screen.findByRole('dialog')).getByRole('button'))
    isDown = false
    send('hello')
    await screen.findByText('hello')
    expect(screen.getAllByText('hello')).toHaveLength(1)
    expect(mock.mock.calls.filter(([url]) => String(url).endsWith(`${path}/comment`))).toHaveLength(
      1,
    )
  },
)

test('an answer that comes late stays with the post it was written for', async () => {
  let accept = (_: object) => {}
  backend({ 'POST /posts/5/comment': () => new Promise<object>((resolve) => (accept = resolve)) })
  const { router } = renderAt('/en', <OfPostInAddress />)
  await act(() => router.navigate('/en?post=5'))
  await screen.findByText('ann says 1')
  send('hello')
  await waitFor(() => expect(requests(fetch as never, '/posts/5/comment')).toBe(2))
  await act(() => router.navigate('/en?post=6'))
  await screen.findByText('No comments yet')
  accept(comment(50, 'neo', { content: 'hello' }))
  await waitFor(() => expect(onTopLevelCommentCreated.mock.calls).toEqual([['5']]))
  expect(screen.queryByText('hello')).toBeNull()
})

test('an answer that comes late is not shown to the next person', async () => {
  let accept = (_: object) => {}
  backend({ 'POST /posts/5/comment': () => new Promise<object>((resolve) => (accept = resolve)) })
  renderAt('/en', <OfPost id="5" />)
  await screen.findByText('ann says 1')
  send('hello')
  await waitFor(() => expect(bodyOf(fetch as never, '/posts/5/comment')).toBeTruthy())
  act(() => useUserStore.getState().setAuth({ ...me, id: 8, username: 'trinity' }, 'other'))
  await screen.findByText('ann says 1')
  accept(comment(50, 'neo', { content: 'hello' }))
  await waitFor(() => expect(onTopLevelCommentCreated).toHaveBeenCalled())
  expect(screen.queryByText('hello')).toBeNull()
})

test('only what is shown of the viewer loads the thread anew', async () => {
  const mock = backend()
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click(await screen.findByText('—— Show 2 replies'))
  await screen.findByText('dan says 4')
  act(() => useUserStore.getState().updateUser({ credits: 5 }))
  expect(screen.getByText('dan says 4')).toBeTruthy()
  expect(requests(mock, '/comments')).toBe(2)
  act(() => useUserStore.getState().updateUser({ username: 'trinity' }))
  await screen.findByText('—— Show 2 replies')
  expect(requests(mock, '/comments')).toBe(3)
})

test.each([
  ['999', '1k'],
  ['1,234', '1.2k'],
])('a like of what has %s shows at once and is taken back when refused', async (likes, more) => {
  let refuse = () => {}
  const liked = () =>
    new Promise((resolve) => (refuse = () => resolve(json(refusal(409, 'No'), 409))))
  const mock = backend({
    'GET /posts/5/comments': [{ ...ann, likesCount: likes }],
    'POST /comments/1/like': liked,
  })
  renderAt('/en', <OfPost id="5" />)
  await screen.findByText('ann says 1')
  const like = screen.getAllByRole<HTMLButtonElement>('button', { name: 'like comment' })[0]!
  // As the backend has written it.
  expect(like.textContent).toBe(likes)
  fireEvent.click(like)
  fireEvent.click(like)
  const rests = () => like.getAttribute('aria-disabled') === 'true'
  expect([like.textContent, rests()]).toEqual([more, true])
  await waitFor(() => expect(requests(mock, '/comments/1/like')).toBe(1))
  refuse()
  await waitFor(() => expect([like.textContent, rests()]).toEqual([likes, false]))
  expect(toasts.error).not.toHaveBeenCalled()
})

test('a like stays that is given while more replies are on their way', async () => {
  let arrive = () => {}
  const line = new Promise<void>((resolve) => (arrive = resolve))
  backend({
    'GET /posts/5/comments': async ({ url }: { url: URL }) => {
      if (!url.searchParams.has('parentCommentID')) return [ann]
      await line
      return [comment(2, 'بن'), comment(3, 'cat')]
    },
    'POST /comments/2/like': null,
  })
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click(await screen.findByText('—— Show 2 replies'))
  const like = () =>
    within(screen.getByText('بن says 2').closest('li')!).getByRole('button', { name: /like/ })
  await act(async () => fireEvent.click(like()))
  arrive()
  await screen.findByText('cat says 3')
  expect(like().getAttribute('aria-pressed')).toBe('true')
})

test('comments that cannot be had are no empty list', async () => {
  const mock = backend({ 'GET /posts/5/comments': () => json(refusal(500, ''), 500) })
  renderAt('/en', <OfPost id="5" />)
  fireEvent.click(await screen.findByRole('button', { name: 'Retry' }))
  await waitFor(() => expect(requests(mock, '/comments')).toBe(2))
  expect(await screen.findByRole('button', { name: 'Retry' })).toBeTruthy()
  expect(screen.queryByText('No comments yet')).toBeNull()
})

test('works: the flat list becomes threads without likes', async () => {
  const mock = answer({
    'GET /gallery/5/comments': [
      comment(9, 'eve', { parentCommentID: 4 }),
      comment(4, 'dan', { parentCommentID: 2 }),
      comment(3, 'cat', { parentCommentID: '2' }),
      comment(2, 'ben', { parentCommentID: ' ' }),
      comment(1, 'ann', { parentCommentID: 0 }),
    ],
    'POST /content-audit/text': () => json(refusal(500, ''), 500),
    'POST /gallery/5/comment': comment(50, 'neo', { content: 'nice' }),
  })
  renderAt('/en', <OfWork />)
  fireEvent.click(await screen.findByText('—— Show 1 replies'))
  expect(screen.getAllByText(/says/).map(({ textContent }) => textContent)).toEqual([
    ...['ann says 1', 'ben says 2', 'cat says 3', 'dan says 4'],
  ])
  expect(screen.queryByRole('button', { name: 'like comment' })).toBeNull()

  fireEvent.click(within(article('ann says 1')).getByText('Reply'))
  send('nice', within(article('ann says 1')).getByRole('textbox'))
  await waitFor(() => expect(article('ann says 1').textContent).toContain('nice'))
  expect(bodyOf(mock, '/gallery/5/comment')).toEqual({
    ...{ content: 'nice', galleryItemID: '5', userID: 7, parentCommentID: '1' },
  })
})
