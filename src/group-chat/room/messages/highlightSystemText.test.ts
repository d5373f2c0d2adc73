import { expect, test } from 'vitest'
import { highlightSystemText } from './highlightSystemText'

/** Names in <>, quotes in []. */
const marked = (text: string, actorName?: string) =>
  highlightSystemText(text, actorName)
    .map(({ part, is }) => (is === 'name' ? `<${part}>` : is === 'quote' ? `[${part}]` : part))
    .join('')

test.each([
  ['Mia joined', ' Mia ', '<Mia> joined'],
  ['Mia let Mia in', 'Mia', '<Mia> let <Mia> in'],
  ['Mia named it “Mia’s” now', 'Mia', '<Mia> named it “<Mia>’s” now'],
  ['Mia named it "Fog" and "Rain"', 'Mia', '<Mia> named it ["Fog"] and "Rain"'],
  ['Uma Reis Invited you to the group', undefined, '<Uma Reis> Invited you to the group'],
  ['小雨 邀请您加入群聊', 'Somebody', '<小雨> 邀请您加入群聊'],
  ['The group is now 「夜」', '', 'The group is now [「夜」]'],
  ['"" is no name', undefined, '"" is no name'],
  ['“over\ntwo lines”', undefined, '“over\ntwo lines”'],
])('%j by %j', (text, actorName, expected) => {
  expect(marked(text, actorName)).toBe(expected)
})
