/*
 * Stacks layers that draw nothing and counts calls of two mocks to see which layer Escape and
 * `closeTopLayer` reach. The mocks don't change `open`, so a layer stays open after its close was
 * called until a rerender shuts it, and counts add up within a test.
 */
import { fireEvent, render } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { PageCover } from '#/navigation/pageCover'
import { closeTopLayer, useLayer } from './useLayer'

const [below, above] = [vi.fn(), vi.fn()]
beforeEach(() => vi.clearAllMocks())

interface Props {
  open?: boolean
  onClose?: () => void
  closesOnEscape?: boolean
}

function Layer({ open = true, onClose, closesOnEscape }: Props) {
  useLayer(open, onClose, { closesOnEscape })
  return null
}

const pressEscape = (init = {}) => fireEvent.keyDown(document.body, { key: 'Escape', ...init })
const calls = () => [below, above].map((close) => close.mock.calls.length)

/** A lower layer, and one that opens later. */
function stack(upper: Props) {
  const page = (props: Props) => (
    <>
      <Layer {...props} />
      <Layer onClose={below} />
    </>
  )
  // The upper layer stands first in the tree but opens in a second render, so the order of opening
  // is what counts.
  const { rerender } = render(page({ ...upper, open: false }))
  rerender(page(upper))
  return (props: Props) => rerender(page(props))
}

test('only what opened last closes, and the page hears nothing of it', () => {
  const update = stack({ onClose: above })
  const page = vi.fn()
  document.body.addEventListener('keydown', page)
  pressEscape({ isComposing: true })
  expect(calls()).toEqual([0, 0])
  // The composing press may have reached the page; only the presses that close something must not.
  page.mockClear()

  pressEscape()
  expect(closeTopLayer()).toBe(true)
  // One call comes from the key and one from `closeTopLayer`.
  expect(calls()).toEqual([0, 2])
  update({ open: false })
  pressEscape()
  expect(closeTopLayer()).toBe(true)
  expect(calls()).toEqual([2, 2])
  expect(page).not.toHaveBeenCalled()
  document.body.removeEventListener('keydown', page)
})

test.each([
  ['busy', {}, [0, 0]],
  ['closed to the key alone', { onClose: above, closesOnEscape: false }, [0, 1]],
])('a layer that is %s keeps what lies below it open', (_, props, expected) => {
  stack(props)
  pressEscape()
  expect(calls()).toEqual([0, 0])
  expect(closeTopLayer()).toBe(true)
  expect(calls()).toEqual(expected)
})

test('the layers of a covered page rest, and keep their order', () => {
  const app = (covered: boolean, upper: boolean) => (
    <PageCover value={covered}>
      <Layer open={upper} onClose={above} />
      <Layer onClose={below} />
    </PageCover>
  )
  const { rerender } = render(app(false, false))
  rerender(app(false, true))
  rerender(app(true, true))
  pressEscape()
  expect([closeTopLayer(), calls()]).toEqual([false, [0, 0]])
  // Were the layers put in anew in the order of the tree, the lower one would now be topmost and
  // the counts [1, 0].
  rerender(app(false, true))
  pressEscape()
  expect(calls()).toEqual([0, 1])
})
