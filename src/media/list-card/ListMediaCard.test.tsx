import { act, fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { syncPostEngagementPatch } from '#/data/engagement/usePostEngagementStore'
import { galleryEngagementKey } from '#/data/gallery/galleryItem'
import { renderAt } from '#/test/renderAt'
import { ListMediaCard, type ListMediaCardProps } from './ListMediaCard'

function draw(props: Partial<ListMediaCardProps>) {
  const onItemReady = vi.fn()
  const view = renderAt(
    '/pt-br/personal',
    <ListMediaCard item={{}} onItemReady={onItemReady} noCoverLabel="No cover" {...props} />,
  )
  return { ...view, onItemReady }
}
const file = { fileURL: 'https://cdn.test/a.png' }

test('opens by tap, Enter and Space, and never by its menu', async () => {
  const [onOpenItem, onDeleteItem] = [vi.fn(), vi.fn()]
  const item = { id: 5, mediaFiles: [file] }
  draw({ item, onOpenItem, ownerActions: true, onDeleteItem })
  const media = screen.getByRole('button', { name: '查看预览' })
  await userEvent.click(media)
  media.focus()
  await userEvent.keyboard('{Enter} ')
  expect(onOpenItem.mock.calls).toEqual(Array(3).fill(['5', item]))

  await userEvent.click(await screen.findByRole('button', { name: '更多操作' }))
  expect(await screen.findAllByRole('menuitem')).toHaveLength(1)
  await userEvent.click(screen.getByRole('menuitem', { name: '删除' }))
  expect(onDeleteItem).toHaveBeenCalledExactlyOnceWith('5')
  expect(onOpenItem).toHaveBeenCalledTimes(3)
})

test('a video in the making can only be looked at', () => {
  const { onItemReady } = draw({
    item: { id: 5, status: 'transcoding', mediaFiles: [file] },
    onOpenItem: vi.fn(),
    ownerActions: true,
    onEditItem: vi.fn(),
    transcodingReviewingLabel: 'Under review...',
  })
  expect(screen.getByRole('article').getAttribute('aria-busy')).toBe('true')
  expect(screen.getByText('Under review...')).toBeTruthy()
  expect(screen.queryByRole('button')).toBeNull()
  fireEvent.error(document.querySelector('img[src*="transcoding"]')!)
  expect(onItemReady).toHaveBeenCalledOnce()
})

test('likes given elsewhere show at once', () => {
  const id = galleryEngagementKey(12)
  draw({ item: { id, kind: 'gallery', toolName: 'Brush', likesCount: 1234567 } })
  expect(screen.getByRole('article').textContent).toBe('No coverBrush1,234,567')
  act(() => syncPostEngagementPatch(id, { isLiked: true }))
  expect(screen.getByText('1,234,567')).toBeTruthy()
  act(() => syncPostEngagementPatch(id, { likesCount: 0 }))
  expect(screen.getByText('0')).toBeTruthy()
})

test('a sound speaks the language of the page; blank texts become a dash', () => {
  const { onItemReady } = draw({
    item: { title: '  ', caption: 'Caption', mediaFiles: [{ url: 'https://cdn.test/a.mp3' }] },
  })
  expect(screen.getByText('Áudio')).toBeTruthy()
  expect(screen.getByText('No cover')).toBeTruthy()
  expect(screen.getByRole('heading').textContent).toBe('-')
  expect(onItemReady).not.toHaveBeenCalled()
  expect(draw({}).onItemReady).toHaveBeenCalledOnce()
})
