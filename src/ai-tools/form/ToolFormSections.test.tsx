import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { createToolForm } from './createToolForm'
import { ToolFormSections } from './ToolFormSections'
import { buildGenerationParameters } from './values/buildGenerationParameters'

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

test('what an earlier generation was made with is made again as it was', async () => {
  const pictures: { onload: () => void }[] = []
  vi.stubGlobal(
    'Image',
    class {
      naturalWidth = 1920
      naturalHeight = 1080
      constructor() {
        pictures.push(this as never)
      }
    },
  )
  const size = { key: 'size', type: 'image_ratio', fromKey: 'photo' }
  const form = open([photo, size, { ...name, enable: false, showEnableSwitch: true }])
  const arrive = () => act(async () => pictures.forEach(({ onload }) => onload()))
  const earlier = { photo: '/a.png', size: { width: 512, height: 768 }, name: 'Ann' }
  act(() => form.prefill(earlier))
  await arrive()
  expect(buildGenerationParameters(form.getState())).toEqual(earlier)

  // Another picture brings its own size again.
  const file = {
    fileURL: '/b.png',
    fileName: 'b',
    mimeType: 'image/*',
    mediaType: 'image',
  } as const
  act(() => form.handleMediaFieldChange(photo as AiToolField, []))
  act(() => form.handleMediaFieldChange(photo as AiToolField, [file]))
  await arrive()
  expect(form.getState().values.size).toEqual({ width: 1920, height: 1080 })
  vi.unstubAllGlobals()
})
