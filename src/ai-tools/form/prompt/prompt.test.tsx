import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import type { ApiResponse } from '#/core/http/apiResponse'
import { answer, envelope, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { chipsInTwoRows } from './chipsInTwoRows'
import { HandwrittenDescriptionBox } from './HandwrittenDescriptionBox'
import { SmartAssistantTagPicker } from './SmartAssistantTagPicker'
import { useSettingList } from './useSettingList'

// The document of the tests gives nothing a size.
beforeEach(() => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
})

function Prompt({ start = '', maxLength = 10 }) {
  const [value, setValue] = useState(start)
  return <HandwrittenDescriptionBox value={value} onChange={setValue} maxLength={maxLength} />
}
const text = () => screen.getByRole<HTMLTextAreaElement>('textbox').value
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const inspire = async () => {
  await waitFor(() => expect(isDisabled(button('Random inspiration'))).toBe(false))
  fireEvent.click(button('Random inspiration'))
}
const settings = (ai: object) =>
  answer(
    Object.fromEntries(
      Object.entries(ai).map(([key, value]) => [`GET /settings/public/${key}`, { value }]),
    ),
  )

// The first, and without a list in the end: the form of the next test begins with the one that is known.
test('the only inspiration there is can be had again; without any there is no button for it', async () => {
  settings({ ai_prompts: ['a'] })
  const { unmount } = renderAt('/en', <Prompt start="a" />)
  await inspire()
  expect(text()).toBe('a')
  unmount()
  settings({ ai_prompts: [] })
  renderAt('/en', <Prompt />)
  await waitFor(() => expect(isDisabled(button('Random inspiration'))).toBe(true))
})

test('an inspiration replaces the text with another one, as long as there is room', async () => {
  settings({ ai_prompts: JSON.stringify(['a', { en: 'A city at night' }, { en: ' ' }]) })
  renderAt('/en', <Prompt start="a" />)
  await inspire()
  expect(text()).toBe('A city at ')
  expect(screen.getByText('10/10')).toBeTruthy()
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'A city 🌃🌃' } })
  expect(text()).toBe('A city 🌃')
  fireEvent.click(button('Clear'))
  expect([text(), isDisabled(button('Clear'))]).toEqual(['', true])
})

test('whoever writes into the middle of a full prompt keeps its end and their place', async () => {
  answer({})
  renderAt('/en', <Prompt start="a cat, red" maxLength={11} />)
  const box = screen.getByRole<HTMLTextAreaElement>('textbox')
  await userEvent.type(box, 'bc🌃d', { initialSelectionStart: 1, initialSelectionEnd: 1 })
  expect([box.value, box.selectionStart]).toEqual(['ab cat, red', 2])
})

test('a prompt that came too long loses nothing when it is made shorter', async () => {
  answer({})
  renderAt('/en', <Prompt start="a cat, red, dreamy" />)
  await userEvent.type(screen.getByRole('textbox'), '{Backspace}', { initialSelectionStart: 1 })
  expect(text()).toBe(' cat, red, dreamy')
})

const tag = (en: string) => ({ en, 'zh-hans': `${en}中` })
const many = Array.from({ length: 60 }, (_, place) => tag(`tag ${place}`))
const categories = [
  { category: tag('Mood'), tags: [tag('smile'), tag('quiet'), {}] },
  { category: tag('Things'), tags: [tag('smile'), ...many] },
  { category: tag('Empty') },
]

test('tags are chosen across categories, in order, and no more than 50', async () => {
  const warning = vi.fn()
  setAppMessage({ warning } as never)
  settings({ ai_tags: categories })
  const chosen = vi.fn()
  renderAt('/en', <SmartAssistantTagPicker locale="en" onSelectionChange={chosen} />)
  const names = () => (chosen.mock.lastCall![0] as { en: string }[]).map(({ en }) => en)
  expect(names()).toEqual([])
  expect(await screen.findAllByRole('tab')).toHaveLength(2)
  const unfold = () => fireEvent.click(screen.getByRole('button', { name: /^More/ }))
  unfold()
  fireEvent.click(button('quiet'))
  fireEvent.click(button('smile'))
  fireEvent.click(screen.getByRole('tab', { name: 'Things' }))
  unfold()
  expect(button('smile').getAttribute('aria-pressed')).toBe('true')
  for (let place = 0; place < 49; place++) fireEvent.click(screen.getByText(`tag ${place}`))
  expect(warning.mock.calls).toEqual([['You can select up to 50 tags']])
  fireEvent.click(button('smile'))
  expect(names().slice(0, 2)).toEqual(['quiet', 'tag 0'])
  expect(screen.getByText('49/50')).toBeTruthy()
  setAppMessage(null)
})

test('without tags there is no picker', async () => {
  settings({ ai_tags: 'no list' })
  const { container } = renderAt('/en', <SmartAssistantTagPicker onSelectionChange={() => {}} />)
  await waitFor(() => expect(container.innerHTML).toBe(''))
})

test('a list that did not come is asked for again, and known to the next form', async () => {
  vi.useFakeTimers()
  const ask = vi.fn(async (): Promise<ApiResponse<{ value?: unknown }>> => refusal(503, 'Busy'))
  const draw = () => renderHook(() => useSettingList(ask, (value) => [value].flat())).result
  const list = draw()
  const seen = [list.current]
  for (const ms of [0, 999, 1]) {
    await act(() => vi.advanceTimersByTimeAsync(ms))
    seen.push(list.current)
    ask.mockResolvedValue(envelope({ value: ['smile'] }))
  }
  expect(seen).toEqual([undefined, [undefined], [undefined], ['smile']])
  expect(draw().current).toEqual(['smile'])
})

test.each([
  ['all that fit', [40, 40, 40, 40], 4],
  ['as many as leave room for the last one', [40, 40, 40, 40, 40], 3],
  ['those after one that is wider than the area', [200, 40, 40, 40], 2],
  ['one when each fills a row', [200, 200, 40], 1],
])('two rows of 100 px show %s', (_, widths, count) =>
  expect(chipsInTwoRows(widths, 50, 100, 8)).toBe(count),
)
