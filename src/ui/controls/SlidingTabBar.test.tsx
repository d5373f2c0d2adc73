/*
 * Checks the tab bar through a small parent that holds the active key: which panes stay mounted,
 * where the keyboard leads, what an unknown key does and when a drag swallows a click.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState, type ComponentProps } from 'react'
import { expect, test, vi } from 'vitest'
import { SlidingTabBar } from './SlidingTabBar'

const tabs = ['a', 'b', 'c'].map((id) => ({ id, label: `Tab ${id}` }))

/**
 * The count is lost on unmounting, so it tells whether a pane was kept or built anew.
 */
function Counter({ id }: { id: string }) {
  const [count, setCount] = useState(0)
  return <button onClick={() => setCount(count + 1)}>{`${id}: ${count}`}</button>
}

/**
 * `props` come last, so a test can replace the held key or the handler.
 */
function Bar(props: Partial<ComponentProps<typeof SlidingTabBar>>) {
  const [active, setActive] = useState('a')
  return (
    <SlidingTabBar
      tabs={tabs}
      activeKey={active}
      onChange={setActive}
      renderContent={(id) => <Counter id={id} />}
      {...props}
    />
  )
}

const choose = (id: string) => fireEvent.click(screen.getByRole('tab', { name: `Tab ${id}` }))
const pane = (text: string) => screen.getByText(text).parentElement!

test('panes once visited keep their state, hidden while another is shown', () => {
  render(<Bar keepAlive />)
  fireEvent.click(screen.getByText('a: 0'))
  expect(pane('a: 1').className).toContain('sliding-tab-enter-right')
  choose('c')
  // Queries by role pass over hidden elements, so null here means hidden; the count is still 1 on
  // the return.
  expect(screen.queryByRole('button', { name: 'a: 1' })).toBeNull()
  expect(screen.queryByText('b: 0')).toBeNull()
  choose('a')
  expect(screen.getByRole('button', { name: 'a: 1' })).toBeTruthy()
  // From c at place 2 back to a at place 0 leads left.
  expect(pane('a: 1').className).toContain('sliding-tab-enter-left')
  expect(pane('c: 0').style.display).toBe('none')
})

test('arrow keys lead from tab to tab, the Tab key past them all', async () => {
  render(<Bar />)
  await userEvent.tab()
  // Left from the first tab wraps round to the last. Two steps right then lead over a to b, and
  // Enter presses the focused button.
  await userEvent.keyboard('{ArrowLeft}')
  expect(document.activeElement?.textContent).toBe('Tab c')
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{Enter}')
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Tab b')
  await userEvent.tab()
  expect(document.activeElement?.textContent).toBe('b: 0')
})

test('without `keepAlive` a pane starts anew at every visit', () => {
  render(<Bar />)
  fireEvent.click(screen.getByText('a: 0'))
  choose('b')
  choose('a')
  expect(screen.getByText('a: 0')).toBeTruthy()
})

test('a key that is no tab selects none and is drawn all the same', () => {
  render(<Bar activeKey="z" />)
  expect(screen.queryByRole('tab', { selected: true })).toBeNull()
  expect(screen.getByText('z: 0')).toBeTruthy()
})

// From 5 px on, a drag swallows the click that follows it, but only that one: the count goes 0, 1.
// After 4 px both clicks count: 1, 2.
test.each([
  [5, 0],
  [4, 1],
])('a drag of %i px over a tab chooses %i tabs', (distance, chosen) => {
  const onChange = vi.fn()
  render(<Bar enableMouseDragScroll onChange={onChange} />)
  const strip = screen.getByRole('tablist')
  strip.scrollLeft = 50
  fireEvent.mouseDown(strip, { clientX: 100 })
  fireEvent.mouseMove(strip, { clientX: 100 - distance })
  fireEvent.mouseUp(strip)
  // Pulling to the left scrolls forward by the same distance: 50 becomes 55 or 54.
  expect(strip.scrollLeft).toBe(50 + distance)
  choose('a')
  expect(onChange).toHaveBeenCalledTimes(chosen)
  choose('a')
  expect(onChange).toHaveBeenCalledTimes(chosen + 1)
})
