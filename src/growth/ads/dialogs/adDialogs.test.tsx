import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useAdStore } from '#/data/ads/useAdStore'
import { PageCover } from '#/navigation/pageCover'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import ImageViewerAdPrompt from './ImageViewerAdPrompt'
import MovieAdModal from './MovieAdModal'
import { SplashAd } from './SplashAd'
import VideoScrollInterstitialAd from './VideoScrollInterstitialAd'

vi.hoisted(() => vi.stubEnv('VITE_ADS_DESKTOP', 'true'))

// No splash ad, unless a test brings one.
useAdStore.getState().applyAdConfig({ splash: false })
const start = useAdStore.getState()
const fill = (...places: string[]) =>
  act(() =>
    useAdStore.getState().setAdSlots(
      places.map((locationCode, place) => ({
        locationCode,
        ads: [{ adId: `a${place + 1}`, name: 'Tea', imageURL: '/a.webp' }],
      })),
    ),
  )
let backend: ReturnType<typeof answer>
beforeEach(() => {
  vi.useFakeTimers()
  useAdStore.setState(start, true)
  backend = answer({ 'POST /advertise/report': null })
})

const after = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))
/** One timer starts the next. */
const countDown = async (seconds: number) => {
  for (let second = 0; second < seconds; second++) await after(1)
}
const dialog = () => screen.queryByRole('dialog')
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })

test('the splash counts from its first picture, then waits to be skipped', async () => {
  renderAt('/en', <SplashAd />)
  expect(dialog()).toBeNull()
  fill('loading_page')
  await after(2)
  expect(screen.queryByRole('button', { name: '广告展示中' })).toBeNull()
  expect(backend).not.toHaveBeenCalled()

  fireEvent.load(screen.getByRole('img'))
  expect(button('广告展示中').textContent).toBe('5s')
  await countDown(4)
  expect(button('广告展示中').textContent).toBe('1s')
  expect(button('广告展示中').disabled).toBe(true)
  await after(60)
  fireEvent.click(button('跳过广告'))
  expect(dialog()).toBeNull()
  expect(backend).toHaveBeenCalledOnce()
})

test('the ad before the clips closes by itself, and one that comes too late stays away', async () => {
  const first = renderAt('/en', <MovieAdModal />)
  fill('movie_ad')
  await after(9.9)
  expect(button('跳过').textContent).toBe('跳过')
  await after(0.1)
  expect(button('跳过').textContent).toBe('跳过 5s')
  await countDown(5)
  expect(dialog()).toBeNull()
  first.unmount()

  useAdStore.setState(start, true)
  renderAt('/en', <MovieAdModal />)
  await after(10)
  await countDown(5)
  fill('movie_ad')
  expect(dialog()).toBeNull()
})

test('beneath the splash ad no time runs out and nothing counts as seen', async () => {
  const seen = () => backend.mock.calls.map(([, init]) => String(init?.body).match(/a\d/)?.[0])
  renderAt(
    '/en',
    <>
      <MovieAdModal />
      <ImageViewerAdPrompt />
      <SplashAd />
    </>,
  )
  act(() => useAdStore.getState().recordImageView())
  act(() => useAdStore.getState().applyAdConfig({ splash: true }))
  fill('loading_page', 'movie_ad', 'image_viewer_promt')
  for (const picture of document.querySelectorAll('img')) fireEvent.load(picture)
  await countDown(20)
  expect(seen()).toEqual(['a1'])

  fireEvent.click(button('跳过广告'))
  for (const picture of document.querySelectorAll('img')) fireEvent.load(picture)
  await after(0)
  expect(button('跳过').textContent).toBe('跳过 5s')
  expect(seen().sort()).toEqual(['a1', 'a2', 'a3'])
})

test('an ad that is open when the splash comes late goes on after it, and counts once', async () => {
  fill('movie_ad')
  renderAt('/en', <MovieAdModal />)
  fireEvent.load(screen.getByRole('img'))
  await countDown(2)
  expect(button('跳过').textContent).toBe('跳过 3s')

  renderAt('/en', <SplashAd />)
  fill('movie_ad', 'loading_page')
  for (const picture of document.querySelectorAll('img')) fireEvent.load(picture)
  await countDown(20)
  fireEvent.click(button('跳过广告'))
  await after(0)
  expect(button('跳过').textContent).toBe('跳过 3s')
  expect(backend).toHaveBeenCalledTimes(2)
})

test('an ad comes after every fifth clip, also when several are passed at once', async () => {
  const move = (by: number) => act(() => useAdStore.getState().recordVideoScroll(by))
  move(3)
  fill('playmoviead')
  renderAt('/en', <VideoScrollInterstitialAd />)
  move(1)
  move(-3)
  expect(dialog()).toBeNull()
  move(1)
  expect(button('跳过').textContent).toBe('跳过 5s')
  await countDown(5)
  expect(dialog()).toBeNull()

  move(11)
  expect(button('跳过').textContent).toBe('跳过 5s')
  fireEvent.click(button('跳过'))
  await after(0)
  expect(dialog()).toBeNull()
  expect(backend).toHaveBeenCalledTimes(2)
})

test('an ad comes with the first picture and the sixth, once each and where it can be seen', () => {
  const look = () => act(() => useAdStore.getState().recordImageView())
  fill('image_viewer_promt')
  look()
  const first = renderAt('/en', <ImageViewerAdPrompt />)
  fireEvent.click(button('关闭'))
  expect(dialog()).toBeNull()
  first.unmount()

  renderAt(
    '/en',
    <>
      <PageCover value={true}>
        <ImageViewerAdPrompt />
      </PageCover>
      <ImageViewerAdPrompt />
    </>,
  )
  for (let picture = 2; picture <= 5; picture++) look()
  expect(dialog()).toBeNull()
  look()
  expect(dialog()).not.toBeNull()
})
