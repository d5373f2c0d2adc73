import { act, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { fakeIntersections } from '#/test/fakeIntersections'
import { useInfiniteScroll } from './useInfiniteScroll'

type Options = NonNullable<Parameters<typeof useInfiniteScroll>[1]>

function openScroll(load: () => Promise<unknown>, first: Options = {}) {
  const views = fakeIntersections()
  let scroll!: ReturnType<typeof useInfiniteScroll>
  function Screen(options: Options) {
    scroll = useInfiniteScroll(load, options)
    return <i ref={scroll.lastElementRef} />
  }
  const { container, rerender, unmount } = render(<Screen {...first} />)
  return {
    ...views,
    end: container.querySelector('i')!,
    scroll: () => scroll,
    unmount,
    update: (options: Options) => act(async () => rerender(<Screen {...options} />)),
  }
}

test('pages follow each other while the end is in view', async () => {
  const load = vi.fn(async () => {})
  const { show, end, update, running, unmount } = openScroll(load)
  expect(running()).toMatchObject([{ root: null, rootMargin: '120px 0px', threshold: 0 }])
  await show(end)
  await update({ isLoading: true })
  expect(load).toHaveBeenCalledTimes(1)
  await update({ isLoading: false })
  expect(load).toHaveBeenCalledTimes(2)
  await update({ hasMore: false })
  await update({ enabled: false })
  expect(running()).toHaveLength(0)
  expect(load).toHaveBeenCalledTimes(2)
  await update({})
  unmount()
  expect(running()).toHaveLength(0)
})

test('a failed load stops it until it is asked again', async () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  const load = vi.fn(async () => {})
  load.mockRejectedValueOnce(new Error('down'))
  const { show, end, scroll, update } = openScroll(load)
  await show(end)
  expect(scroll().error).toEqual(new Error('down'))
  expect(complaint).toHaveBeenCalledWith('加载失败:', new Error('down'))
  await show(end, false)
  await show(end)
  expect(load).toHaveBeenCalledTimes(1)

  await update({ enabled: false })
  await act(() => scroll().loadMore())
  expect(load).toHaveBeenCalledTimes(1)
  await update({})
  await act(async () => scroll().reset())
  expect(load).toHaveBeenCalledTimes(2)
})
