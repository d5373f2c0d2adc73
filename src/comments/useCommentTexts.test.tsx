import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Route, Routes } from 'react-router'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import {
  ann,
  backend,
  bodyOf,
  comment,
  me,
  OfPost,
  OfPostInAddress,
  OfWork,
  requests,
  send,
} from '#/test/commentThreads'
import { renderAt } from '#/test/renderAt'

beforeEach(() => useUserStore.getState().setAuth(me, 'token'))

test('what was typed goes when the post is closed', async () => {
  backend()
  const { router } = renderAt('/en?post=5', <OfPostInAddress />)
  fireEvent.click((await screen.findAllByText('Reply'))[0]!)
  for (const field of screen.getAllByRole('textbox')) {
    fireEvent.change(field, { target: { value: 'draft' } })
  }
  await act(() => router.navigate('/en'))
  await act(() => router.navigate('/en?post=5'))
  await screen.findByText('ann says 1')
  const fields = screen.getAllByRole<HTMLInputElement>('textbox')
  expect(fields.map(({ value }) => value)).toEqual([''])
})

/** Opens the comments, and gives a way to somebody's page and back. */
async function openForReturn(thread: ReactNode) {
  const { router } = renderAt(
    '/en',
    <Routes>
      <Route index element={thread} />
      <Route path="profile" element="The profile" />
    </Routes>,
  )
  await screen.findByText('ann says 1')
  return {
    leave: () => act(() => router.navigate('/en/profile')),
    comeBack: async () => {
      await act(() => router.navigate(-1))
      await screen.findByText('ann says 1')
    },
  }
}
const written = () =>
  screen.getAllByRole<HTMLInputElement>('textbox').map(({ value }) => value || 'nothing')
const write = (place: number, value: string) =>
  fireEvent.change(screen.getAllByRole('textbox')[place]!, { target: { value } })

test.each([
  ['is found again in its place', false, ['for Dan', 'for all']],
  ['becomes a comment when there is nothing left to answer', true, ['for all for Dan']],
])('an answer that was begun before a look elsewhere %s', async (_, isGone, texts) => {
  const replies = [comment(2, 'بن'), comment(3, 'cat'), comment(4, 'dan')]
  const mock = backend({
    'GET /posts/5/comments': ({ url }: { url: URL }) =>
      url.searchParams.has('parentCommentID') ? replies : [ann],
  })
  const { leave, comeBack } = await openForReturn(<OfPost id="5" />)
  fireEvent.click(screen.getByText('—— Show 2 replies'))
  const dan = (await screen.findByText('dan says 4')).closest('li')!
  write(0, 'for all')
  fireEvent.click(within(dan).getByText('Reply'))
  write(0, 'for Dan')
  await leave()
  if (isGone) replies.pop()
  await comeBack()
  expect(written()).toEqual(texts)
  expect(
    screen.queryByText('dan says 4')?.closest('li')?.contains(document.querySelector('input')),
  ).toBe(isGone ? undefined : true)
  expect(requests(mock, '/comments')).toBe(4)
})

test('a comment that goes out during a look elsewhere does not wait in its field', async () => {
  let accept = (_: object) => {}
  backend({ 'POST /posts/5/comment': () => new Promise<object>((resolve) => (accept = resolve)) })
  const { leave, comeBack } = await openForReturn(<OfPost id="5" />)
  send('hello')
  await waitFor(() => expect(bodyOf(fetch as never, '/posts/5/comment')).toBeTruthy())
  await leave()
  await act(async () => accept(comment(50, 'neo', { content: 'hello' })))
  await comeBack()
  expect(written()).toEqual(['nothing'])
})

test.each([
  ['post', OfPost],
  ['work', OfWork],
])('on a %s, a half-written answer outlives the end of a session', async (_, Screen) => {
  const replies = [2, 3, 4].map((id) => comment(id, 'ben', { parentCommentID: 1 }))
  backend({
    'GET /posts/5/comments': ({ url }: { url: URL }) =>
      url.searchParams.has('parentCommentID') ? replies : [ann],
    'GET /gallery/5/comments': [comment(1, 'ann'), ...replies],
  })
  renderAt('/en', <Screen id="5" />)
  fireEvent.click(await screen.findByText('—— Show 2 replies'))
  const answered = async () => (await screen.findByText('ben says 4')).closest('li')!
  fireEvent.click(within(await answered()).getByText('Reply'))
  write(0, 'for Ben')
  act(() => useUserStore.getState().expireAuth())
  await answered()
  act(() => useUserStore.getState().setAuth(me, 'another'))
  const field = within(await answered()).getByRole<HTMLInputElement>('textbox')
  expect(field.value).toBe('for Ben')
})
