/*
 * Runs the whole tool page against a faked backend. `open` draws the page, `press` waits for a
 * button and clicks it, and the outcome is read mostly from the generate button, which carries the
 * price. Covered are the price, how long a choice lasts, and the recovery after refused requests.
 */
import { act, fireEvent, screen, within } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import OneStopToolPage from './OneStopToolPage'

/**
 * Costs 4 coins unless `more` says otherwise, which is the price expected wherever no length sets
 * another.
 */
const style = (id: string, more: Partial<AiTool> = {}): AiTool => ({
  id,
  displayName: { en: `Style ${id}` },
  coverImage: '/a.webp',
  costPoints: 4,
  isActive: true,
  ...more,
})

/**
 * One price is a number and the other a text, and both have to count: length 5 costs 10, length 10
 * costs 25. The default is `null`, so the first option is expected to be pressed.
 */
const withDuration = style('1', {
  metadata: { duration: { 5: 10, 10: '25' } },
  uiConfig: {
    fields: [
      {
        key: 'duration',
        type: 'option_group',
        label: { en: 'Length' },
        defaultValue: null,
        options: [{ value: 5, label: { en: '5 s' } }, { value: 10 }],
      },
    ],
  },
})

function open() {
  fakeIntersections()
  // Keeps out the wide header, whose widgets would send requests of their own.
  useUIStore.getState().setIsDesktop(false)
  // Requests to the same path are told apart by their query: with `outputMimeType` they come from
  // the dialog's list, without it from the recommended styles.
  const backend = answer({
    'GET /ai-tool-categories': ({ url }: { url: URL }) =>
      url.searchParams.has('name')
        ? [null]
        : [
            { id: 7, displayName: { en: 'Seasons' }, isActive: true },
            { id: 8, displayName: { en: 'Closed' }, isActive: false },
          ],
    'GET /ai-tools': ({ url }: { url: URL }) =>
      url.searchParams.has('outputMimeType')
        ? [style('3')]
        : [style('9', { isActive: false }), withDuration, style('2')],
  })
  return { backend, ...renderAt('/en/creation/tools/one-stop', <OneStopToolPage />) }
}

const generate = () => screen.getByRole('button', { name: /^Generate/ }).textContent
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))

test('the price follows the style and its length', async () => {
  open()
  expect(generate()).toContain('Costs 0 coins')
  await press('Style 1')
  // Style 9 is not active, so it must be left out although the backend sends it.
  expect(screen.queryByText('Style 9')).toBeNull()
  const lengths = within(screen.getByRole('group', { name: 'Length' }))
  expect(lengths.getByRole('button', { pressed: true }).textContent).toBe('5 s')
  expect(generate()).toContain('Costs 10 coins')
  fireEvent.click(lengths.getByRole('button', { name: '10' }))
  expect(generate()).toContain('Costs 25 coins')

  // Another style has no length; coming back starts anew.
  await press('Style 2')
  expect(generate()).toContain('Costs 4 coins')
  expect(screen.queryByRole('group', { name: 'Length' })).toBeNull()
  await press('Style 1')
  expect(generate()).toContain('Costs 10 coins')
})

test('a style found in the dialog stays chosen as long as its list', async () => {
  const { backend } = open()
  await press('Show more')
  const dialog = await screen.findByRole('dialog', { name: 'Choose a style' })
  expect(within(dialog).queryByText('Closed')).toBeNull()
  fireEvent.click(await within(dialog).findByRole('button', { name: /^Style 3/ }))
  expect(screen.queryByRole('dialog', { name: 'Choose a style' })).toBeNull()
  // Style 3 is not among the recommended ones, so this price can only come from the dialog's list.
  expect(generate()).toContain('Costs 4 coins')

  await press('Show more')
  await press('Seasons')
  // The new category empties the old list, and the choice goes with it at once, even though the
  // fake would answer with style 3 again.
  expect(generate()).toContain('Costs 0 coins')
  const asked = String(backend.mock.lastCall?.[0])
  expect(asked).toMatch(
    /\/ai-tools\?page=1&size=20&categoryID=7&singleInput=true&outputMimeType=video$/,
  )
})

test('styles and categories that are lost are asked for again, with one complaint', async () => {
  vi.useFakeTimers()
  const { backend } = open()
  // Kept aside so that the backend can recover under a page that stays open.
  const answers = backend.getMockImplementation()!
  let isDown = true
  backend.mockImplementation((input, init) =>
    isDown ? Promise.resolve(json(refusal(503, 'Too busy'), 503)) : answers(input, init),
  )
  await act(() => vi.advanceTimersByTimeAsync(0))
  // `getByText` throws on more than one match, which makes this the check for a single complaint.
  expect(screen.getByText('Too busy')).toBeTruthy()
  await act(() => vi.advanceTimersByTimeAsync(3000))
  expect(screen.queryByText('Too busy')).toBeNull()
  isDown = false
  await act(() => vi.advanceTimersByTimeAsync(4000))
  expect(screen.getByRole('button', { name: 'Style 1' })).toBeTruthy()
  // `press` waits with timers, which would stand still if they were faked.
  vi.useRealTimers()
  await press('Show more')
  await screen.findByRole('button', { name: 'Seasons' })
})
