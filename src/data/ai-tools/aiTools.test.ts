/*
 * Checks the addresses asked for tools and categories, the cost of a run and what lists show of a
 * tool. The request tests go through `sent`, which puts an empty answer in place of the backend
 * and looks only at the addresses; the others call plain functions directly.
 */
import { expect, test } from 'vitest'
import { answer } from '#/test/answer'
import { getAiToolById, getAiToolCategories, getAiTools } from './aiToolApi'
import { computeToolCost, isToolCostHighlighted } from './toolCost'
import { activeOnly, pickAiToolListCover, toolListText } from './toolReaders'

/**
 * Gives the part after "/api" of each address that the call asks for; an empty list means that no
 * request went out.
 */
const sent = async (call: () => Promise<unknown>) => {
  const backend = answer({})
  await call()
  return backend.mock.calls.map(([address]) => String(address).replace(/^.*\/api/, ''))
}

test.each([
  [() => getAiToolCategories(), 'includeTools=true&size=20'],
  [
    () => getAiToolCategories(false, 1, undefined, { singleInput: false, outputMimeType: '' }),
    'includeTools=false&size=1&singleInput=false',
  ],
])('categories are asked for by %s', async (call, query) =>
  expect(await sent(call)).toEqual([`/ai-tool-categories?${query}`]),
)

test('an absent category is not asked for, an id stays one part of the path', async () => {
  expect(await sent(() => getAiTools({ page: 1, size: 20, categoryID: undefined }))).toEqual([
    '/ai-tools?page=1&size=20',
  ])
  expect(await sent(() => getAiToolById('7/../9'))).toEqual(['/ai-tools/7%2F..%2F9'])
  // Encoding leaves dots as they are, so an id of ".." would still climb the path; it is refused
  // instead.
  expect(await sent(() => getAiToolById('..'))).toEqual([])
})

// The base price is 4 in each row. In the second, '5' costs 10 and the list reads "a,b" for 3,
// which makes 13; nothing is highlighted, as 5 is not above 8 and the list is no number.
test.each([
  ['a listed price', { duration: 10 }, 20, true],
  ['prices of several fields', { duration: '5', size: ['a', 'b'] }, 13, false],
  ['a value without a price', { duration: 7 }, 4, false],
  ['an empty value', { duration: '' }, 4, false],
  ['a price that is no number', { duration: 6 }, 4, false],
  ['an object', { duration: { toString: () => '5' } }, 4, false],
])('the cost of %s', (_, values, cost, highlighted) => {
  const metadata = { duration: { 5: 10, 6: 'cheap', 10: '20' }, size: { 'a,b': 3 }, note: 'none' }
  expect(computeToolCost(metadata, values, 4)).toBe(cost)
  expect(isToolCostHighlighted(metadata, values)).toBe(highlighted)
})

test('a tool without any price has no cost', () => {
  expect(computeToolCost(null, { duration: 5 }, undefined)).toBeUndefined()
  // Zero is a known price, so it must not turn into undefined.
  expect(computeToolCost(undefined, {}, 0)).toBe(0)
})

test('what lists show of a tool', () => {
  const tool = { isActive: true, cover: ' /a.mp4 ', coverImage: ' ' }
  expect(activeOnly([{ isActive: false }, null, {}, tool])).toEqual([tool])
  expect(activeOnly(undefined)).toEqual([])
  expect(pickAiToolListCover(tool, false)).toBe('/a.mp4')
  // The app takes the moving cover even where a still one exists.
  expect(pickAiToolListCover({ ...tool, coverImage: '/a.png' }, true)).toBe('/a.mp4')
  expect(pickAiToolListCover({ ...tool, coverImage: '/a.png' }, false)).toBe('/a.png')
  expect(pickAiToolListCover({ cover: 5 as never, coverImage: 5 as never }, false)).toBe('')
  expect(toolListText({ 'zh-hant': '工具', en: 'Brush' }, 'jp')).toBe('Brush')
})
