import { expect, test } from 'vitest'
import type { Competition } from '#/data/posts/postTypes'
import { pickLocalizedRuleList, readRewardRules } from './rewardRules'

test.each([
  ['pt-br', { en: ['en'], 'zh-hans': ['hans'] }, 'en'],
  ['pt-br', { 'pt-br': [], fr: [], de: ['de'] }, 'de'],
  ['zh-hant', { en: ['en'], zh: ['zh'] }, 'zh'],
  ['zh-hans', { en: ['en'], zhHans: ['hans'], zh: ['zh'] }, 'hans'],
  ['jp', { en: ['en'], ja: ['ja'] }, 'ja'],
  ['en', ['a plain list'], undefined],
  ['en', null, undefined],
])('rules for %s out of %j', (locale, lists, first) => {
  expect(pickLocalizedRuleList(lists, locale)[0]).toBe(first)
})

test('empty rules are left out, and the others keep their numbers', () => {
  const competition = {
    sections: {
      en: [{ title: ' One ' }, { title: ' ' }, { content: 'Three' }, { id: 'A', title: 'x' }],
    },
    formulaItems: {
      en: [
        ' Heat = likes ',
        ' ',
        { title: 'Only a title', content: '', text: 'unused' },
        { title: 'Heading', text: 'Text' },
        null,
      ],
    },
  } as unknown as Competition
  const { sections, ranking, formula } = readRewardRules(competition, 'en')
  expect(sections.map(({ id, title, content }) => [id, title, content])).toEqual([
    ['1', 'One', ''],
    ['3', '', 'Three'],
    ['A', 'x', ''],
  ])
  expect(ranking).toEqual([])
  expect(formula).toEqual(['Heat = likes', 'Only a title', 'Text'])
})
