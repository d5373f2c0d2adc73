import { act, renderHook, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { readPostMarks, togglePostLike, usePostMarks } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { answer, json, refusal } from '#/test/answer'
import { useMarksAfterSignIn } from './useMarksAfterSignIn'

const ids = ['10', '11', '12', '13', '14', '15']
const signIn = () => act(async () => useUserStore.getState().setAuth({ id: 7 }, 'token'))
const none = { isLiked: false, likesCount: 5 }

beforeEach(() => useUserStore.getState().clearAuth())

/** A list that a guest has read, with the fourth post in view, and a backend that knows user 7. */
function draw(liked: string[], marksOf?: string) {
  const asked: string[] = []
  const held: (() => void)[] = []
  const mark = (id: string, isLiked: boolean) => () => {
    liked = [...liked.filter((one) => one !== id), ...(isLiked ? [id] : [])]
  }
  answer(
    Object.fromEntries(
      ids.flatMap((id) => [
        [
          `GET /posts/${id}`,
          () => {
            asked.push(id)
            const author = { id: `9${id}`, isFollowing: id === '12' }
            const post = { id, isLiked: liked.includes(id), likesCount: 5, author }
            return new Promise((resolve) => held.push(() => resolve(post)))
          },
        ],
        [`POST /posts/${id}/like`, mark(id, true)],
        [`POST /posts/${id}/unlike`, mark(id, false)],
      ]),
    ),
  )
  const { result } = renderHook(() => {
    const [posts, setPosts] = useState<CommunityPost[]>(
      ids.map((id) => ({ id, ...none, author: { id: `9${id}` } })),
    )
    usePostMarks(setPosts)
    useMarksAfterSignIn({ items: posts, read: readPostMarks, inView: () => 3, marksOf })
    return posts
  })
  return {
    asked,
    shown: () => result.current.filter(({ isLiked }) => isLiked).map(({ id }) => id),
    followed: () => result.current.filter(({ author }) => author?.isFollowing).map(({ id }) => id),
    like: async (id: string) => {
      const { isLiked, likesCount } = result.current[ids.indexOf(id)]!
      await act(() => togglePostLike(id, { isOn: Boolean(isLiked), count: likesCount ?? 0 }))
    },
    answerAll: () =>
      waitFor(async () => {
        await act(async () => held.splice(0).forEach((tell) => tell()))
        expect(new Set(asked).size).toBe(ids.length)
        expect(held).toEqual([])
      }),
  }
}

test('who signs in at a list sees what they like and follow, first where they are', async () => {
  const { asked, shown, followed, answerAll } = draw(['11', '15'])
  expect(asked).toEqual([])
  await signIn()
  expect(asked).toEqual(['13', '12', '14', '11'])
  await answerAll()
  expect([shown(), followed()]).toEqual([['11', '15'], ['12']])
})

test('what they tap meanwhile stays', async () => {
  const { shown, like, answerAll } = draw(['12', '13'])
  await signIn()
  // It is shown as not liked yet: the second tap takes the real like back.
  await like('13')
  await like('13')
  await like('14')
  await answerAll()
  expect(shown()).toEqual(['12', '14'])
})

test('a post that the backend could not tell of is asked for again', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const liked = { id: '10', isLiked: true }
  const tell = vi.fn(() => (tell.mock.calls.length > 1 ? liked : json(refusal(503, 'Busy'), 503)))
  answer({ 'GET /posts/10': tell })
  const { result } = renderHook(() => {
    const [items, setItems] = useState<CommunityPost[]>([{ id: '10' }])
    usePostMarks(setItems)
    useMarksAfterSignIn({ items, read: readPostMarks, inView: () => 0 })
    return items
  })
  await signIn()
  await act(() => vi.advanceTimersByTimeAsync(1500))
  expect(result.current[0]?.isLiked).toBe(true)
})

test('posts that cannot be read hold up no others, and are let go in the end', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const refuse = vi.fn(() => json(refusal(503, 'Busy'), 503))
  const broken = ids.slice(0, 5).map((id) => [`GET /posts/${id}`, refuse])
  answer({ ...Object.fromEntries(broken), 'GET /posts/15': { id: '15', isLiked: true } })
  const { result } = renderHook(() => {
    const [items, setItems] = useState<CommunityPost[]>(ids.map((id) => ({ id })))
    usePostMarks(setItems)
    useMarksAfterSignIn({ items, read: readPostMarks, inView: () => 0 })
    return items
  })
  await signIn()
  await act(() => vi.advanceTimersByTimeAsync(500))
  expect(result.current[5]?.isLiked).toBe(true)
  await act(() => vi.advanceTimersByTimeAsync(600_000))
  expect(refuse).toHaveBeenCalledTimes(25)
})

test("a list that was kept is asked for only if it shows a guest's marks", async () => {
  await signIn()
  expect(draw([], '7').asked).toEqual([])
  const { asked } = draw([], '')
  await waitFor(() => expect(asked).toHaveLength(4))
})

test("a guest's list that is there only after the first drawing, as on a new page load", async () => {
  await signIn()
  const asked: string[] = []
  const read = async (id: string) => {
    asked.push(id)
    return []
  }
  const { rerender } = renderHook(useMarksAfterSignIn, {
    initialProps: {
      items: [] as { id: string }[],
      read,
      inView: () => 0,
      marksOf: undefined as string | undefined,
    },
  })
  rerender({ items: [], read, inView: () => 0, marksOf: '' })
  rerender({ items: [{ id: '10' }], read, inView: () => 0, marksOf: '' })
  await waitFor(() => expect(asked).toEqual(['10']))
})
