import { expect, test } from 'vitest'
import { listReader, readLocalized, readText, recordReader } from './readRecord'

interface Post {
  title?: string
  picture?: string
  likes?: number
  name?: string | Partial<Record<string, string>>
  author?: Post | null
  tags?: string[]
  id?: unknown
}
const readAuthor = recordReader<Post>({ texts: ['title'] })
const read = recordReader<Post>({
  texts: ['title'],
  addresses: ['picture'],
  counts: ['likes'],
  others: { name: readLocalized, author: readAuthor, tags: listReader(readText) },
})

test.each([
  ['a number for a text', { title: 42 }, { title: '42' }],
  ['an object for a text', { title: {}, id: 1 }, { id: 1 }],
  ['an object for an id', { id: {}, likes: 1 }, { likes: 1 }],
  ['what is empty', { title: '', author: null }, { title: '', author: null }],
  ['a number for an address', { picture: 42 }, {}],
  ['a text for a figure', { likes: '42' }, { likes: 42 }],
  ['a short text for a figure', { likes: '1.2k' }, { likes: 1200 }],
  ['a long text for a figure', { likes: '1,200' }, { likes: 1200 }],
  ['a word for a figure', { likes: 'many' }, {}],
  ['texts by locale', { name: { en: 7 } }, { name: { en: '7' } }],
  ['a list for a name', { name: ['A'] }, {}],
  ['a text for a record', { author: 'Neo' }, {}],
  ['a flaw further inside', { author: { title: 42 } }, { author: { title: '42' } }],
  ['holes in a list', { tags: ['a', null, {}, 7] }, { tags: ['a', '7'] }],
  ['something else for a list', { tags: {} }, {}],
])('%s', (_flaw, given, expected) => {
  expect(read(given)).toStrictEqual(expected)
})

test.each([null, undefined, 'text', 7, [{}]])('%j is no record', (value) => {
  expect(read(value)).toBeUndefined()
})
