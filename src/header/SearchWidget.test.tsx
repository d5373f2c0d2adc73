/*
 * Checks where Enter leads and that it waits for a composed word to end.
 */
import { fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { SearchWidget } from './SearchWidget'

// The text is trimmed and encoded, so the `&` in `cats & dogs` does not split the query; blanks
// alone open the search without one.
test.each([
  ['  cats ', '?q=cats'],
  ['cats & dogs', '?q=cats%20%26%20dogs'],
  ['猫', '?q=%E7%8C%AB'],
  ['   ', ''],
])('Enter after "%s" opens the search with "%s"', async (typed, query) => {
  const { router } = renderAt('/en/creation', <SearchWidget />)
  await userEvent.type(screen.getByRole('textbox'), `${typed}{Enter}`)
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe(`/en/community/search${query}`)
})

test('Enter that ends a composed word does not search yet', () => {
  const onSearch = vi.fn()
  renderAt('/zh-hans/creation', <SearchWidget onSearch={onSearch} />)
  const field = screen.getByRole('textbox')
  fireEvent.change(field, { target: { value: ' 猫 ' } })
  // A composing key press can be told by its flag or by key code 229; both must be ignored.
  fireEvent.keyDown(field, { key: 'Enter', isComposing: true })
  fireEvent.keyDown(field, { key: 'Enter', keyCode: 229 })
  expect(onSearch).not.toHaveBeenCalled()
  fireEvent.keyDown(field, { key: 'Enter' })
  expect(onSearch).toHaveBeenCalledExactlyOnceWith('猫')
})
