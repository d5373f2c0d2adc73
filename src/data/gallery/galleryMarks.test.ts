import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useMarksAfterSignIn } from '#/data/engagement/useMarksAfterSignIn'
import { answer, json, refusal } from '#/test/answer'
import { mapGalleryItemToFeed } from './galleryItem'
import { readGalleryMarks, useWorkActions } from './galleryMarks'

test('who signs in at the wall sees what they like and keep, also where that is told apart and late', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const tellFavorite = vi
    .fn()
    .mockReturnValueOnce(json(refusal(503, 'Busy'), 503))
    .mockReturnValue({ isFavorited: true, favoritesCount: 9 })
  answer({
    'GET /gallery/15': { id: 15, isLiked: true, likesCount: 4, favoritesCount: 8 },
    'GET /gallery/15/favorite': tellFavorite,
  })
  const { result } = renderHook(() => {
    const [items, setItems] = useState([mapGalleryItemToFeed({ id: 15 }, 'en')])
    useWorkActions({ setItems, onAnswer: () => {} })
    useMarksAfterSignIn({ items, read: readGalleryMarks, inView: () => 0 })
    return items[0]
  })
  await act(async () => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  await act(() => vi.advanceTimersByTimeAsync(500))
  expect(result.current).toMatchObject({ isLiked: true, likes: 4, isFavorited: false })
  await act(() => vi.advanceTimersByTimeAsync(1000))
  expect(result.current).toMatchObject({ isLiked: true, isFavorited: true, favorites: 9 })
})
