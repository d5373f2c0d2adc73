/*
 * Drives the strip with pointer, click and key events under fake timers and reads the resulting
 * order from the page. The wrapper keeps the segments in state, so each reorder is rendered before
 * the next event, as in real use. The active id stays fixed at a, since choosing a tile only
 * reaches a mock. Layout is faked: a point's x alone decides which tile lies under it.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import type { DramaSegment } from '../dramaRecords'
import { SegmentStrip } from './SegmentStrip'

const segment = (id: string): DramaSegment => ({ id, status: 'done', duration: 10 })
const onActiveChange = vi.fn()
const onSegmentsChange = vi.fn()

function Strip({ start }: { start: DramaSegment[] }) {
  const [segments, setSegments] = useState(start)
  return (
    <SegmentStrip
      segments={segments}
      activeId="a"
      onSegmentsChange={(next) => {
        // Recorded as joined ids, so a whole order compares as one string such as bca.
        onSegmentsChange(next.map(({ id }) => id).join(''))
        setSegments(next)
      }}
      onActiveChange={onActiveChange}
      onAddSegment={() => {}}
    />
  )
}

const tile = (id: string) => document.querySelector(`[data-segment-id="${id}"]`)!
const order = () =>
  [...document.querySelectorAll<HTMLElement>('[data-segment-id]')]
    .map(({ dataset }) => dataset.segmentId)
    .join('')
/**
 * The lifted copy is rendered straight into the body, outside the strip, and stays until it has
 * settled.
 */
const isLifted = () => document.querySelector('body > [aria-hidden]') !== null
const at = (clientX: number, clientY = 0, pointerId = 1) => ({ clientX, clientY, pointerId })
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
beforeEach(() => {
  // The two mocks are shared by all tests, so calls from an earlier one would be counted here.
  vi.clearAllMocks()
  // Must come before any press, because the 380 ms hold and the 180 ms settling both run on
  // setTimeout.
  vi.useFakeTimers()
  // Tiles are 100 px wide, from the left edge on.
  vi.spyOn(document, 'elementFromPoint').mockImplementation(
    (x) => document.querySelectorAll('[data-segment-id]')[Math.floor(x / 100)] ?? document.body,
  )
  renderAt('/en', <Strip start={['a', 'b', 'c'].map(segment)} />)
})

// A press may stray 6 px on either axis, and the larger axis counts: 6 and -6 still lift, 7 gives
// up.
test.each([
  ['a hold', {}, [0, 0], true],
  ['a hold that trembles by 6 px', {}, [6, -6], true],
  ['a swipe', {}, [7, 0], false],
  ['a move down', {}, [0, 7], false],
  ['the right mouse button', { button: 2 }, [0, 0], false],
])('%s lifts the tile or not', (_, init, [x, y], lifts) => {
  fireEvent.pointerDown(tile('b'), { ...at(0), ...init })
  fireEvent.pointerMove(window, at(x!, y))
  wait(379)
  expect(isLifted()).toBe(false)
  wait(1)
  expect(isLifted()).toBe(lifts)
})

test('a tile takes the place of the one it is dragged over, and stays there when a call comes in', () => {
  fireEvent.pointerDown(tile('a'), at(50))
  wait(380)
  // Another pointer's moves are ignored.
  fireEvent.pointerMove(window, at(250, 0, 2))
  expect(order()).toBe('abc')
  // x 250 falls on the third tile, so a goes there and the order becomes bca. At 251 the tile
  // found is a itself, and at 350 there is none, so neither reports a change.
  fireEvent.pointerMove(window, at(250))
  fireEvent.pointerMove(window, at(251))
  fireEvent.pointerMove(window, at(350))
  fireEvent.pointerCancel(window, at(350))
  expect(onSegmentsChange.mock.calls).toEqual([['bca']])
  expect(onActiveChange).not.toHaveBeenCalled()
  wait(180)
  expect(isLifted()).toBe(false)

  // The drag has ended, so a later move must not reorder.
  fireEvent.pointerMove(window, at(50))
  expect(order()).toBe('bca')
})

test('a tap and a hold choose a tile, the click that ends a drag does not', () => {
  fireEvent.pointerDown(tile('b'), at(0))
  fireEvent.pointerUp(window, at(0))
  fireEvent.click(tile('b'))
  expect(onActiveChange.mock.calls).toEqual([['b']])

  fireEvent.pointerDown(tile('c'), at(0))
  // Held without moving: the release itself chooses the tile, with no click needed.
  wait(600)
  fireEvent.pointerUp(window, at(0))
  expect(onActiveChange.mock.lastCall).toEqual(['c'])
  expect(order()).toBe('abc')

  fireEvent.pointerDown(tile('b'), at(150))
  wait(380)
  // One move is enough to make it a drag, even over its own place, so the click after it is
  // swallowed until the tile has settled.
  fireEvent.pointerMove(window, at(151))
  fireEvent.pointerUp(window, at(151))
  fireEvent.click(tile('b'))
  expect(onActiveChange).toHaveBeenCalledTimes(2)
  wait(180)
  fireEvent.click(tile('b'))
  expect(onActiveChange).toHaveBeenCalledTimes(3)
})

test('a second finger that holds takes the drag over', () => {
  fireEvent.pointerDown(tile('a'), at(0))
  wait(380)
  fireEvent.pointerDown(tile('c'), at(200, 0, 2))
  wait(380)
  // The first finger no longer drags anything; the second now holds c and brings it to b's place.
  fireEvent.pointerMove(window, at(150))
  expect(order()).toBe('abc')
  fireEvent.pointerMove(window, at(150, 0, 2))
  expect(order()).toBe('acb')
})

test('the keyboard moves the focused tile, as far as there are places', () => {
  const press = (key: string) => fireEvent.keyDown(tile('b'), { key, shiftKey: true })
  press('ArrowRight')
  // b is already last, so the second press finds no place and changes nothing.
  press('ArrowRight')
  expect(order()).toBe('acb')
  press('ArrowLeft')
  press('ArrowLeft')
  expect(order()).toBe('bac')
  expect(screen.getAllByRole('button', { pressed: true })).toEqual([tile('a')])
})
