/*
 * Pins down how a title is read from plain or JSON text, and how cards are sorted, filtered and
 * given a cover.
 */
import { expect, test } from 'vitest'
import { corePlayCards, localizedJsonText } from './corePlays'

// Without its own locale a map falls back to zh-hans before en, and with neither to its first
// value.
test.each([
  ['{"en":"Play","zh-hans":"玩"}', 'en', 'Play'],
  ['{"en":"Play","zh-hans":"玩"}', 'jp', '玩'],
  ['{"hi":"खेल"}', 'jp', 'खेल'],
  ['{"en":"Two\nlines \\"here\\""}', 'en', 'Two\nlines "here"'],
  ['Plain title', 'en', 'Plain title'],
  ['2048', 'en', '2048'],
  ['{broken', 'en', '{broken'],
  ['{}', 'en', ''],
  [undefined, 'en', ''],
])('%j in %s reads %j', (text, locale, title) =>
  expect(localizedJsonText(text, locale)).toBe(title),
)

test('cards stand by their weight, and those without a title are left out', () => {
  const entries = [
    { id: 'late', description: 'C', sortWeight: 2 },
    { id: 'first', description: 'A', sortWeight: 1, cover: '/a.webp' },
    { id: 'nameless', sortWeight: 1 },
    { id: 'second', description: 'B', sortWeight: 1 },
  ]
  // Equal weights keep their given order, as the sort is stable: first stays before second.
  expect(corePlayCards(entries, 'en').map(({ id, cover }) => [id, cover])).toEqual([
    ['first', '/a.webp'],
    ['second', '/images/hot-topic.webp'],
    ['late', '/images/hot-topic.webp'],
  ])
})
