/*
 * Draws the component under a route and checks which outcome appears: the label for nothing, the
 * media itself, or the failure card. Errors are fired by hand at the drawn element. The last test
 * follows one instance through failure, navigation and release, so its steps depend on their
 * order.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { BpMediaDisplay } from './BpMediaDisplay'
import { releaseVideosInMainContent } from '#/media/release/mediaRelease'

const picture = 'https://cdn.test/a.png'
const shown = () => document.querySelector<HTMLImageElement>('img, video')

test('nothing to show is said, in the words of the caller if it has any', () => {
  renderAt('/en/x', <BpMediaDisplay src="" />)
  expect(screen.getByText('No cover')).toBeTruthy()
  renderAt('/en/x', <BpMediaDisplay src="" emptyLabel="Nothing yet" />)
  expect(screen.getByText('Nothing yet')).toBeTruthy()
})

test('a sound is drawn as its cover, a far video too', () => {
  const sound = renderAt(
    '/en/x',
    <BpMediaDisplay src="https://cdn.test/a.mp3" cover={picture} mediaKind="audio" />,
  )
  expect(shown()!.src).toBe(picture)
  expect(screen.getByText('Audio')).toBeTruthy()
  sound.unmount()

  const onError = vi.fn()
  // The blank src trims to nothing, which leaves a video with only its cover. Its error empties
  // the box but is not passed on.
  renderAt('/en/x', <BpMediaDisplay type="video" src=" " cover={picture} onError={onError} />)
  expect(shown()!.src).toBe(picture)
  fireEvent.error(shown()!)
  expect(shown()).toBeNull()
  expect(screen.queryByText('Loading failed')).toBeNull()
  expect(onError).not.toHaveBeenCalled()
})

test('a failure is told once, and tried again on another page or after a release', async () => {
  vi.useFakeTimers()
  const onError = vi.fn()
  const { router } = renderAt('/en/x', <BpMediaDisplay src={picture} onError={onError} />)
  const fail = () => fireEvent.error(shown()!)
  fail()
  expect(screen.getByText('Unable to load media content')).toBeTruthy()
  expect(onError).toHaveBeenCalledExactlyOnceWith()

  // The path is part of what identifies an attempt, so going from x to y draws the picture again.
  await act(() => router.navigate('/en/y'))
  fail()
  expect(shown()).toBeNull()
  act(() => releaseVideosInMainContent())
  const fresh = shown()!
  expect(fresh.src).toBe(picture)
  // A picture in view is not drawn anew: it would flash.
  act(() => releaseVideosInMainContent())
  expect(shown()).toBe(fresh)
})
