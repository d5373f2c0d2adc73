import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import WorksWallVideoViewer from './WorksWallVideoViewer'

const clip = (id: number) =>
  ({
    id: String(id),
    title: `Clip ${id}`,
    likes: 12_345,
    favorites: 2,
    comments: 0,
    isLiked: false,
    isFavorited: false,
    isVideo: true,
    mediaSrc: `/${id}.mp4`,
    toolId: '5',
    generationId: '9',
  }) as GalleryFeedItem

function open(startId: string) {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const viewed = vi.fn(() => null)
  const ids = Array.from({ length: 10 }, (_, at) => at + 1)
  answer(Object.fromEntries(ids.map((id) => [`POST /gallery/${id}/viewed`, viewed])))
  const items = ids.map(clip)
  const asks = { onLoadMore: vi.fn(), onToggleLike: vi.fn(), onSameStyle: vi.fn() }
  function Owner() {
    const [isOpen, setIsOpen] = useState(true)
    return (
      <>
        <button onClick={() => setIsOpen(true)}>open</button>
        <WorksWallVideoViewer
          {...asks}
          open={isOpen}
          items={items}
          startId={startId}
          onToggleFavorite={() => {}}
          onClose={() => setIsOpen(false)}
        />
      </>
    )
  }
  renderAt('/en/works-wall', <Owner />)
  return { ...asks, viewed }
}
const slides = () =>
  [...document.querySelectorAll<HTMLElement>('[data-video-id]')].map(
    (slide) => slide.dataset.videoId,
  )

test('the viewer goes on from the clip that was tapped, and asks for more near the end', async () => {
  const { onLoadMore, onToggleLike, onSameStyle } = open('4')
  await act(async () => {})
  expect(slides()).toEqual(['4', '5', '6', '7', '8', '9', '10'])
  expect(onLoadMore).not.toHaveBeenCalled()
  const like = screen.getByRole('button', { name: /Likes/ })
  expect(like.textContent).toMatch(/12\.3k$/)
  fireEvent.click(like)
  expect(onToggleLike).toHaveBeenCalledWith(expect.objectContaining({ id: '4' }))
  fireEvent.click(screen.getAllByRole('button', { name: 'Try This' })[0]!)
  expect(onSameStyle).toHaveBeenCalledWith({ toolId: '5', generationId: '9' })
})

test('near the end it asks once, and a clip is marked as seen once', async () => {
  const { onLoadMore, viewed } = open('8')
  await act(async () => {})
  expect(onLoadMore).toHaveBeenCalledTimes(1)
  fireEvent.click(screen.getByRole('button', { name: 'back' }))
  expect(slides()).toEqual([])
  fireEvent.click(screen.getByText('open'))
  await act(async () => {})
  expect(slides()).toHaveLength(3)
  expect(viewed).toHaveBeenCalledTimes(1)
})
