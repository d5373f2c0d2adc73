import { expect, test } from 'vitest'
import { postWords } from './postWords'

test.each([
  [{ title: ' Dunes ', content: 'Day 41' }, 'Dunes', 'Day 41'],
  [{ title: 'Dunes', caption: 'Day 41' }, 'Dunes', 'Day 41'],
  [{ caption: 'Dunes\nDay 41\nand 42' }, 'Dunes', 'Day 41\nand 42'],
  [{ caption: 'Dunes', content: 'Day 41' }, 'Dunes', 'Day 41'],
  [{ content: 'Day 41' }, undefined, 'Day 41'],
  [{ title: 'Dunes', content: 'Dunes' }, 'Dunes', ''],
])('%j', (post, heading, text) => expect(postWords(post)).toEqual({ heading, text }))
