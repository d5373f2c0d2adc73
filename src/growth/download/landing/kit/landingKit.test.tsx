import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { DownloadLandingDesignBox } from './DownloadLandingDesignBox'
import { DownloadLandingDesignCanvas } from './DownloadLandingDesignCanvas'
import { LandingActionButton } from './LandingActionButton'
import { useLandingCarousel } from './useLandingCarousel'

test('a place on the canvas grows with it, and its aspect goes before its height', () => {
  render(
    <DownloadLandingDesignCanvas canvas={{ width: 400, height: 800 }} bgSrc="/ground.webp">
      <DownloadLandingDesignBox rect={{ x: 100, y: 80, w: 200, h: 1, aspect: 2 }}>
        box
      </DownloadLandingDesignBox>
    </DownloadLandingDesignCanvas>,
  )
  // 100 / 400 is 25%, 80 / 800 is 10% and 200 / 400 is 50%. Aspect 2 makes a width of 200 into a
  // height of 100, and 100 / 800 is 12.5%; `h: 1` would have given 0.125%.
  expect(screen.getByText('box').style).toMatchObject({
    left: '25%',
    top: '10%',
    width: '50%',
    height: '12.5%',
  })
})

test('a greyed button still answers, a waiting one does not', () => {
  const onClick = vi.fn()
  const look = { label: 'Get it', variant: 'action', useImage: false, imageSrc: '' } as const
  const { rerender } = render(<LandingActionButton {...look} disabled onClick={onClick} />)
  fireEvent.click(screen.getByRole('button', { name: 'Get it' }))
  expect(onClick).toHaveBeenCalledTimes(1)
  rerender(<LandingActionButton {...look} loading loadingLabel="Wait" onClick={onClick} />)
  // The name is now the loading label, and the count stays at the one press from before.
  fireEvent.click(screen.getByRole('button', { name: 'Wait' }))
  expect(onClick).toHaveBeenCalledTimes(1)
})

test('the slides turn unless the system asks for less motion', () => {
  vi.useFakeTimers()
  // A real EventTarget, so the hook can read `matches` and also hear the change sent below.
  const media = Object.assign(new EventTarget(), { matches: true })
  vi.stubGlobal('matchMedia', () => media)
  const Slide = () => <output>{useLandingCarousel(3, 5000)}</output>
  render(<Slide />)
  const shown = () => screen.getByRole('status').textContent
  act(() => vi.advanceTimersByTime(20_000))
  expect(shown()).toBe('0')
  act(() => {
    media.matches = false
    media.dispatchEvent(new Event('change'))
  })
  act(() => vi.advanceTimersByTime(20_000))
  // Four turns fit into 20 seconds: 1, 2, 0, 1.
  expect(shown()).toBe('1')
  vi.useRealTimers()
})
