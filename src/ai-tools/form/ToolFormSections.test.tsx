import { fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { createToolForm } from './createToolForm'
import { ToolFormSections } from './ToolFormSections'

const open = (fields: object[], props: object = {}) => {
  answer({})
  const form = createToolForm(fields)
  renderAt('/en', <ToolFormSections form={form} toolId="1" {...props} />)
  return form
}
const name: AiToolField = { key: 'name', type: 'input', label: 'Name', rows: 1 }
const seed = { key: 'seed', type: 'number', label: 'Seed', advancedSetting: true }
const photo = { key: 'photo', type: 'image', label: 'Photo' }

test('a key press draws its own field only', () => {
  const seen = vi.fn()
  const label = {
    get en() {
      seen()
      return 'Other'
    },
  }
  const other = { key: 'other', type: 'slider', label }
  const form = open([name, other])
  expect(seen).toHaveBeenCalled()
  seen.mockClear()
  fireEvent.change(screen.getByLabelText('Name'), { target: { value: 'Ann' } })
  expect(screen.getByLabelText<HTMLInputElement>('Name').value).toBe('Ann')
  expect(form.getState().values.name).toBe('Ann')
  expect(seen).not.toHaveBeenCalled()
})

test.each([
  [{ position: 'top' }, ['Photo', 'Basic settings', 'Advanced settings']],
  [{}, ['Basic settings', 'Photo', 'Advanced settings']],
  [{ position: 'left' }, ['Basic settings', 'Advanced settings']],
  [{ hidden: true }, ['Basic settings', 'Advanced settings']],
])('with media placed by %j the form reads %j', (place, order) => {
  open([name, seed, { ...photo, ...place }])
  const found = screen.getAllByText(/^(Photo|Basic settings|Advanced settings)$/)
  expect(found.map(({ textContent }) => textContent)).toEqual(order)
  expect(screen.queryByLabelText('Seed')?.closest('[hidden]')).toBeTruthy()
})

test('fields that nobody can fill in open no section', () => {
  const nothing = [
    { ...name, hidden: true },
    { ...name, enable: false },
    { key: 'w', type: 'original_image_width' },
    { key: 'l', type: 'lora_selector' },
    { key: 'h', type: 'hologram' },
  ]
  open(nothing)
  expect(screen.queryByText('Basic settings')).toBeNull()
})

test('while another tool loads only the advanced settings stay, and say so', () => {
  open([name, seed, photo], { loading: true })
  expect(screen.queryByText('Basic settings')).toBeNull()
  expect(screen.queryByText('Photo')).toBeNull()
  expect(screen.getByText('Loading tool configuration...')).toBeTruthy()
})

test('a text that can be switched off is sent while it is on', () => {
  const form = open([{ ...name, enable: false, showEnableSwitch: true }])
  expect(screen.queryByRole('textbox')).toBeNull()
  fireEvent.click(screen.getByRole('switch', { name: 'Name' }))
  expect(screen.getByRole('textbox')).toBeTruthy()
  expect(form.getState().switches).toEqual({ name: true })
})

test('every text of a definition may come per locale', () => {
  const option = { value: 5, label: '5s', subLabel: { en: 'Short' } }
  open([
    { key: 'a', type: 'slider', valueLabel: { en: 'Much' } },
    { key: 'b', type: 'option_group', options: [option] },
  ])
  expect(screen.getByText('Much')).toBeTruthy()
  expect(screen.getByText('Short')).toBeTruthy()
})
