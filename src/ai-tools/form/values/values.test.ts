import { expect, test } from 'vitest'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { applyGenerationPrefill } from './applyGenerationPrefill'
import { buildGenerationParameters } from './buildGenerationParameters'
import { buildToolFormDefaults } from './buildToolFormDefaults'
import { readFields } from './fieldRules'
import type { ToolFormData } from './toolFormData'
import { validateToolForm } from './validateToolForm'

const field = (type: string, others: object = {}) => ({ key: 'a', type, ...others }) as AiToolField

const formOf = (fields: AiToolField[], values: object, others: Partial<ToolFormData> = {}) => ({
  fields,
  values: { ...values },
  selectedTags: [],
  switches: {},
  earlierMedia: [],
  publishToGallery: true,
  isBasicOpen: true,
  isAdvancedOpen: false,
  ...others,
})

const bounds = { sliderMinValue: 10, sliderMaxValue: 1 }

test.each([
  ['slider', { min: 5 }, 5],
  ['slider', { defaultValue: 'many' }, 0],
  ['number', { ...bounds, defaultValue: '25' }, 10],
  ['number', { ...bounds, defaultValue: 'none' }, ''],
  ['number', bounds, ''],
  ['image_ratio', { defaultValue: { width: 1, height: 1 } }, { width: 1024, height: 1024 }],
  ['select', { options: [null, { value: 5 }] }, 5],
  ['option_group', {}, ''],
  ['lora_selector', {}, []],
  ['hologram', { defaultValue: 3 }, 3],
  ['original_image_width', { defaultValue: 512 }, 512],
  ['original_image_width', { defaultValue: 512, fromKey: 'photo' }, ''],
])('a %s field %j starts as %j', (type, others, value) =>
  expect(buildToolFormDefaults([field(type, others)])).toEqual({ a: value }),
)

test('a definition may hold anything', () => {
  expect(readFields('none')).toEqual([])
  expect(readFields([null, 'a', { type: 'input' }, field('input')])).toHaveLength(1)
  const nothing = { maxLength: null, options: null }
  expect(readFields([field('input', nothing)])).toEqual([{ key: 'a', type: 'input' }])
})

test.each([
  ['image_ratio', {}, '768x1344', { width: 768, height: 1344 }],
  ['image_ratio', {}, { width: '12', height: 8 }, { width: 12, height: 8 }],
  ['image_ratio', {}, 'wide', undefined],
  ['number', bounds, '12', 10],
  ['number', {}, 'many', undefined],
  ['image', {}, ['/1.png', '/2.png'], '/1.png'],
  ['image', {}, { url: '/1.png' }, undefined],
  ['image', { maxCount: 2 }, ['/1.png', '', 7, '/2.png', '/3.png'], ['/1.png', '/2.png']],
  ['image', { multiple: true }, '/1.png', ['/1.png']],
  [
    'lora_selector',
    {},
    ['Ink', '', { loraId: 4, image: '/i.png', style: 'soft' }, { name: 'nameless' }],
    [
      { id: 'Ink', name: 'Ink', image: '' },
      { id: '4', name: '4', image: '/i.png', style: 'soft' },
    ],
  ],
  ['input', {}, null, undefined],
  ['slider', { max: 1 }, 5, 1],
  ['select', { options: [{ value: 5 }] }, '5', 5],
  ['option_group', { options: [{ value: 5 }] }, 8, undefined],
  ['option_group', {}, 8, 8],
])('a %s field %j takes over %j as %j', (type, others, earlier, value) => {
  expect(applyGenerationPrefill([field(type, others)], { a: earlier }).a).toEqual(value)
})

test('earlier values are found under the whole key or along its path', () => {
  const seed = field('number', { key: 'input.seed' })
  expect(applyGenerationPrefill([seed], { input: { seed: '12' } })).toEqual({ 'input.seed': 12 })
  expect(applyGenerationPrefill([seed], { 'input.seed': 3, input: 'x' })['input.seed']).toBe(3)
  expect(applyGenerationPrefill([field('input', { key: 'toString' })], {})).toEqual({})
})

test('keys with dots are sent as nested objects, unsafe ones not at all', () => {
  const keys = ['input.prompt', 'input.seed', 'list.first', '__proto__.own', 'x.constructor.y', '.']
  const fields = keys.map((key) => field('other', { key }))
  const values = Object.fromEntries(keys.map((key, place) => [key, place]))
  const sent = buildGenerationParameters(
    formOf([field('other', { key: 'list' }), ...fields], { ...values, list: ['a'] }),
  )
  expect(sent).toEqual({ input: { prompt: 0, seed: 1 }, list: { first: 2 } })
  expect(({} as { own?: unknown }).own).toBeUndefined()
})

test.each([
  [bounds, '25', 10],
  [bounds, '', 1],
  [{}, '', 0],
  [{}, 'many', 'many'],
])('a number field %j with %j sends %j', (others, value, sent) =>
  expect(buildGenerationParameters(formOf([field('number', others)], { a: value })).a).toBe(sent),
)

test.each([
  [{ enable: false }, {}, false],
  [{ enable: false }, { a: true }, true],
  [{}, { a: false }, false],
  [{}, {}, true],
])('a text field %j switched %j is checked and sent: %s', (others, switches, on) => {
  const fields = [field('input', { required: true, ...others })]
  expect('a' in buildGenerationParameters(formOf(fields, { a: 'x' }, { switches }))).toBe(on)
  expect(validateToolForm(formOf(fields, { a: ' ' }, { switches }), 'en') !== '').toBe(on)
})

test.each([
  ['prompt', { prompt: ' a girl ' }, {}, { prompt: 'a girl, smile, sunset' }],
  ['prompt', { prompt: ' ' }, {}, { prompt: 'smile, sunset' }],
  ['in.prompt', { 'in.prompt': 'x' }, {}, { in: { prompt: 'x, smile, sunset' } }],
  ['prompt', { prompt: 'x' }, { to: 'in.tags' }, { prompt: 'x', in: { tags: 'smile, sunset' } }],
  ['prompt', { prompt: 'x' }, { hidden: true }, { prompt: 'x' }],
])('tags join the prompt %s of %j, as told by %j', (key, values, tagField, sent) => {
  const fields = [field('advanced_input', { key }), field('label_input', { key: 't', ...tagField })]
  const selectedTags = ['smile', 'sunset'].map((en) => ({ en, label: en }))
  expect(buildGenerationParameters(formOf(fields, values, { selectedTags }))).toEqual(sent)
})

const required = { required: true }
test.each([
  ['input', { ...required, label: { en: 'Name' } }, '', 'Please complete required fields: Name'],
  ['input', { ...required, hidden: true }, '', 'Please complete required fields: a'],
  ['number', required, 0, ''],
  ['number', required, ' ', 'Please complete required fields: a'],
  ['image_ratio', required, { width: 0, height: 5 }, 'Please complete required fields: a'],
  ['lora_selector', required, [], 'Please complete required fields: a'],
  ['image', { minCount: 1 }, '', 'Please complete required fields: a'],
  ['image', { ...required, minCount: 2 }, ['/1.png'], 'Please select at least 2 images'],
  ['image', { maxCount: 3 }, ['1', '2', '3', '4'], 'You can select up to 3 items'],
  ['image', { minCount: 2, hidden: true }, '', ''],
  ['image', {}, '', ''],
])('a %s field %j with %j: %s', (type, others, value, problem) =>
  expect(validateToolForm(formOf([field(type, others)], { a: value }), 'en')).toBe(problem),
)

test('all that is missing is named at once', () => {
  const fields = ['Prompt', 'Image'].map((label) => field('input', { ...required, label }))
  expect(validateToolForm(formOf(fields, {}), 'en')).toMatch(/: Prompt、Image$/)
})
