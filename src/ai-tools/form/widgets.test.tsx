import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { AiNumberInput } from './AiNumberInput'
import { AiOptionGroup, ratioFrame } from './AiOptionGroup'
import { AiSelect } from './AiSelect'
import { AiSlider } from './AiSlider'
import { CollapsibleSettingsSection } from './CollapsibleSettingsSection'

test.each([
  [{ min: 1, max: 10 }, '12.75', 10],
  [{ min: 1, max: 10 }, '-3', 1],
  [{ min: 1, max: 10 }, 'letters', 1],
  [{ min: 1, max: 10 }, ' 2.5 ', 2.5],
  [{ max: 10 }, '', 10],
  [{}, '', 0],
])('a number box with %j left at "%s" reports %s, and nothing before', (bounds, text, number) => {
  const onChange = vi.fn()
  renderAt('/en', <AiNumberInput title="Seed" value={7} {...bounds} onChange={onChange} />)
  const box = screen.getByLabelText('Seed')
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: text } })
  expect(onChange).not.toHaveBeenCalled()
  fireEvent.blur(box)
  expect(onChange.mock.calls).toEqual([[number]])
})

test.each([
  [{ min: 1, max: 10, displayMin: 10, displayMax: 1 }, 'Range 10 ~ 1'],
  [{ min: 5 }, 'Range 5 ~ ∞'],
  [{ max: 10 }, 'Range 0 ~ 10'],
])('the hint of a number box with %j is %s', (bounds, hint) => {
  renderAt('/en', <AiNumberInput title="Seed" {...bounds} onChange={() => {}} />)
  expect(screen.getByText(hint)).toBeTruthy()
})

test('a slider shows what is out of its range at its end, and always has a way to go', () => {
  const { rerender } = render(<AiSlider label="Size" value={150} onChange={() => {}} />)
  const slider = screen.getByRole<HTMLInputElement>('slider', { name: 'Size' })
  expect([slider.value, screen.getByText('100')]).toEqual(['100', expect.anything()])
  rerender(<AiSlider label="Size" value={150} min={10} max={5} onChange={() => {}} />)
  expect(slider.max).toBe('11')
})

test('a list reports values of any kind, and says when it has none', async () => {
  const onChange = vi.fn()
  const options = [
    { label: 'Yes', value: true },
    { label: 'Three', value: 3 },
  ]
  const { unmount } = renderAt(
    '/en',
    <AiSelect title="Style" value={true} options={options} onChange={onChange} />,
  )
  await userEvent.selectOptions(screen.getByLabelText('Style'), 'Three')
  expect(onChange.mock.calls).toEqual([[3]])
  unmount()
  renderAt('/en', <AiSelect title="Style" options={[]} onChange={onChange} placeholder="Choose" />)
  expect(screen.getByText('No options available')).toBeTruthy()
  expect(screen.getByLabelText<HTMLSelectElement>('Style').selectedOptions[0]!.text).toBe('Choose')
})

test('a long list is searched by typing, and its keys choose', async () => {
  const onChange = vi.fn()
  const options = ['Ink', 'Film still', 'Still life', 'Clay'].map((label) => ({
    label,
    value: label.length,
  }))
  renderAt(
    '/en',
    <AiSelect title="Style" value={4} options={options} onChange={onChange} showSearch />,
  )
  const field = screen.getByRole<HTMLInputElement>('combobox', { name: 'Style' })
  const shown = () => screen.queryAllByRole('option').map(({ textContent }) => textContent)
  const current = () => document.getElementById(field.getAttribute('aria-activedescendant')!)
  expect(field.value).toBe('Clay')
  field.focus()

  // Not "Claystill".
  await userEvent.keyboard('still')
  expect(shown()).toEqual(['Film still', 'Still life'])
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowUp}')
  expect(current()?.textContent).toBe('Still life')
  await userEvent.keyboard('{Enter}')
  expect([onChange.mock.calls, shown()]).toEqual([[[10]], []])

  await userEvent.keyboard('{ArrowDown}')
  expect([shown().length, current()?.textContent]).toEqual([4, 'Clay'])
  await userEvent.click(screen.getByText('Ink'))
  expect(onChange.mock.lastCall).toEqual([3])

  // Nor when the words come at once, from the clipboard or an input method.
  await userEvent.paste('film')
  expect(shown()).toEqual(['Film still'])
  await userEvent.keyboard('{Escape}')

  await userEvent.keyboard('zzz')
  expect(shown()).toEqual(['No options available'])
  await userEvent.keyboard('{Enter}{Escape}')
  expect([onChange.mock.calls.length, shown(), field.value]).toEqual([2, [], 'Clay'])
})

test.each([
  ['16:9', 18, 10],
  ['9 : 16', 10, 18],
  ['1.5 x 1', 18, 12],
  ['21:9', 18, 8],
  ['16:9 HD', 18, 18],
  ['0:1', 18, 18],
])('the frame of "%s" is %i x %i', (label, width, height) =>
  expect(ratioFrame(label)).toEqual({ width, height }),
)

test('options tell numbers from texts, and the chosen one has its say in the title row', () => {
  const onChange = vi.fn()
  const options = [
    { value: 5, label: '5s', subLabel: 'Short' },
    { value: '5', label: 'Five', subLabel: 'A word' },
  ]
  renderAt('/en', <AiOptionGroup title="Length" value={5} options={options} onChange={onChange} />)
  expect(screen.getByText('Short')).toBeTruthy()
  expect(screen.queryByText('A word')).toBeNull()
  const chosen = screen.getByRole('button', { pressed: true })
  fireEvent.click(chosen)
  fireEvent.click(screen.getByRole('button', { name: 'Five' }))
  expect(onChange.mock.calls).toEqual([[5], ['5']])
})

test('a folded section keeps its widgets, and its tip does not fold it', async () => {
  function Screen() {
    const [expanded, setExpanded] = useState(true)
    return (
      <CollapsibleSettingsSection
        title="Basic"
        tip="Why"
        expanded={expanded}
        onExpandedChange={setExpanded}
      >
        <input aria-label="Typed" />
      </CollapsibleSettingsSection>
    )
  }
  renderAt('/en', <Screen />)
  await userEvent.type(screen.getByRole('textbox'), 'kept')
  fireEvent.click(screen.getByRole('button', { name: 'Basic info' }))
  fireEvent.click(await screen.findByRole('button', { name: 'Got it' }))
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('kept')
  fireEvent.click(screen.getByRole('button', { name: 'Basic', expanded: true }))
  expect(screen.queryByRole('textbox')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: 'Basic', expanded: false }))
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('kept')
})
