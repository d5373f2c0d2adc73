import { act, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { fakeIntersections } from '#/test/fakeIntersections'
import { AdaptiveWebWaterfallN } from './AdaptiveWebWaterfallN'

const items = [1, 2, 3, 4].map((id) => ({ id }))
const hidden = () => [...document.querySelectorAll('.waiting')].map((box) => box.textContent)

test('a card waits until all before it have their size, for ever only far from the screen', async () => {
  vi.useFakeTimers()
  let top = 5000
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(
    () => new DOMRect(0, top, 100, 100),
  )
  const list = (unsized: number[]) => (
    <AdaptiveWebWaterfallN items={items}>
      {({ item }) => <p data-unsized={unsized.includes(item.id) || undefined}>{item.id}</p>}
    </AdaptiveWebWaterfallN>
  )
  const { rerender } = render(list([2, 4]))
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  await wait(50)
  expect(hidden()).toEqual(['2', '3', '4'])
  rerender(list([4]))
  await wait(50)
  expect(hidden()).toEqual(['4'])
  // Once seen, always seen.
  rerender(list([1, 4]))
  await wait(50)
  expect(hidden()).toEqual(['4'])
  await wait(10_000)
  expect(hidden()).toEqual(['4'])
  top = 0
  await wait(2000)
  expect(hidden()).toEqual([])
})

test('a card keeps its state when it moves to another column', () => {
  const drawn = vi.fn()
  const Card = ({ id }: { id: number }) => {
    drawn(id)
    return <input aria-label={String(id)} />
  }
  const list = (column: number) => (
    <AdaptiveWebWaterfallN
      items={items}
      column={column}
      renderItem={({ item }) => <Card {...item} />}
    />
  )
  const { rerender } = render(list(1))
  const card = screen.getByLabelText('2')
  rerender(list(2))
  expect(screen.getByLabelText('2')).toBe(card)
})

test('a list has its full length before all of it is drawn, the exact one when people come back', async () => {
  vi.useFakeTimers()
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 400, 300))
  const many = Array.from({ length: 10 }, (_, id) => ({ id }))
  const list = (name: string) => (
    <AdaptiveWebWaterfallN name={name} items={many} gap={0} renderItem={({ item }) => item.id} />
  )
  const length = () => document.querySelector<HTMLElement>('.list')!.style.height
  const { unmount } = render(list('large cards'))
  expect(length()).toBe('1000px')
  for (let frame = 0; frame < 10; frame++) await act(() => vi.advanceTimersByTimeAsync(20))
  expect(length()).toBe('1500px')
  unmount()
  // The same items, drawn another way, have heights of their own.
  const other = render(list('small cards'))
  expect(length()).toBe('1000px')
  other.unmount()
  render(list('large cards'))
  expect(length()).toBe('1500px')
})

test('cards far from the screen only keep their place', async () => {
  vi.useFakeTimers()
  const observers = new Set<() => void>()
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private report: (entries: []) => void) {}
      private tell = () => this.report([])
      observe = () => void observers.add(this.tell)
      disconnect = () => void observers.delete(this.tell)
    },
  )
  let [top, width] = [0, 400]
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(
    () => new DOMRect(0, top, width, width && 300),
  )
  const many = Array.from({ length: 40 }, (_, id) => ({ id }))
  render(<AdaptiveWebWaterfallN items={many} column={1} renderItem={({ item }) => item.id} />)
  for (let frame = 0; frame < 25; frame++) await act(() => vi.advanceTimersByTimeAsync(20))
  const near = () =>
    [...document.querySelectorAll('.item:not(.far)')].map(({ textContent }) => Number(textContent))
  expect(near()[0]).toBe(0)
  expect(near().length).toBeLessThan(15)
  const scrollTo = (place: number) => {
    top = -place
    act(() => void dispatchEvent(new Event('scroll')))
  }
  scrollTo(9000)
  expect(near()).toContain(Math.floor(9000 / 316))
  expect(near()).not.toContain(0)
  expect(near().length).toBeLessThan(20)

  // Another tab is looked at, whose list begins at its top; then this one is shown there again.
  width = 0
  scrollTo(0)
  expect(near()).not.toContain(0)
  width = 400
  act(() => observers.forEach((tell) => tell()))
  expect(near()).toContain(0)
})

test('what waits below the screen does not keep the page drawing', async () => {
  const { show } = fakeIntersections()
  render(
    <AdaptiveWebWaterfallN items={items}>
      {({ item }) => <p data-unsized>{item.id}</p>}
    </AdaptiveWebWaterfallN>,
  )
  const awaited = document.querySelector('.awaited')!
  expect(awaited.innerHTML).toBe('')
  await show(awaited)
  expect(awaited.innerHTML).not.toBe('')
})

test('people who come back deep into a list see their place before the rest is drawn', async () => {
  vi.useFakeTimers()
  let top = 0
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(
    () => new DOMRect(0, top, 400, 300),
  )
  const many = Array.from({ length: 60 }, (_, id) => ({ id: `deep ${id}` }))
  const list = <AdaptiveWebWaterfallN items={many} gap={0} renderItem={({ item }) => item.id} />
  const frames = async (count: number) => {
    for (let frame = 0; frame < count; frame++) await act(() => vi.advanceTimersByTimeAsync(20))
  }
  const { unmount } = render(list)
  await frames(40)
  unmount()

  // Two columns of cards 300 px high: the 41st is the first in view.
  top = -6000
  render(list)
  await frames(4)
  for (const id of [40, 41, 42, 43]) expect(screen.getByText(`deep ${id}`)).toBeTruthy()
  expect(screen.queryByText('deep 20')).toBeNull()
  await frames(40)
  expect(screen.getByText('deep 20')).toBeTruthy()
})

test('without a way to draw its items it says so', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(() => render(<AdaptiveWebWaterfallN items={[]} />)).toThrow(
    'AdaptiveWebWaterfallN requires renderItem or children render function.',
  )
})
