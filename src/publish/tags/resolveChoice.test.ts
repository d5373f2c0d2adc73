import { expect, test } from 'vitest'
import { newForm, type PublishForm } from '#/publish/publishForm'
import { readPublishEntry } from '#/publish/publishEntry'
import { resolveChoice } from './resolveChoice'

const offer = {
  topicTags: [{ id: 'cats', label: '#Cats', isUserCustom: false }],
  competitions: [{ label: 'Postcards', value: 'cards' }],
  areTagsSettled: true,
  areCompetitionsSettled: true,
  postTagIds: null,
  fromCompetition: false,
}

test.each<[string, Partial<PublishForm>, Partial<typeof offer> | object, string, string, string]>([
  ['a tag without a chip', { selectedTagIDs: ['cats', 'gone'] }, {}, 'cats', '', 'private'],
  ['a competition that has ended', { selectedCompetition: 'old' }, {}, '', '', 'private'],
  ['one that runs', { selectedCompetition: 'cards' }, {}, '', 'cards', 'public'],
  ['nothing, on the way from a competition', {}, { fromCompetition: true }, '', 'cards', 'public'],
  [
    'none, on the way from a competition',
    { selectedCompetition: '' },
    { fromCompetition: true },
    '',
    '',
    'private',
  ],
  [
    'what is not known yet',
    { selectedTagIDs: ['gone'], selectedCompetition: 'old' },
    { areTagsSettled: false, areCompetitionsSettled: false },
    'gone',
    'old',
    'public',
  ],
  [
    'the tags of an old post',
    { selectedTagIDs: ['gone', 'cards'] },
    { postTagIds: ['gone', 'cards'] },
    'gone',
    'cards',
    'public',
  ],
])('%s: what nobody can see does not count', (_, chosen, given, tags, competition, visibility) => {
  const form = { ...newForm(readPublishEntry(new URLSearchParams())), ...chosen }
  const choice = resolveChoice({ ...form, visibility: 'private' }, { ...offer, ...given })
  expect([choice.selectedTagIDs.join(), choice.selectedCompetition, choice.visibility]).toEqual([
    tags,
    competition,
    visibility,
  ])
})
