import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import CommunityRewardRulesPage from './CommunityRewardRulesPage'

const named = (title: string) => ({ title, formulaItems: { en: ['Heat'] } })

/** What the backend has: competition 7, and the given lists by their status. */
const backendWith = (lists: Record<string, unknown[]>) =>
  answer({
    'GET /competitions/7': named('Seven'),
    'GET /competitions': ({ url }: { url: URL }) => lists[url.searchParams.get('status') ?? 'all'],
  })
const open = (query: string) =>
  renderAt(`/en/community/reward-rules${query}`, <CommunityRewardRulesPage />)

test.each([
  ['?id=7&competitionId=9', { active: [named('Active')] }, 'Seven'],
  ['?competitionId=7', { active: [named('Active')] }, 'Seven'],
  ['?id=&competitionId=7', { active: [named('Active')] }, 'Active'],
  ['?id=404', { active: [named('Active')] }, 'Active'],
  ['?source=creator', { active: [], all: [named('Past')] }, 'Past'],
])('%s shows the rules that there are', async (query, lists, title) => {
  backendWith(lists)
  open(query)
  expect(await screen.findByRole('heading', { name: title })).toBeTruthy()
})

test('a failure is no lack of rules, and both can be asked about again', async () => {
  const answers = [json(refusal(500, 'Closed for today'), 500), [], [named('Here')]]
  answer({
    'GET /competitions': ({ url }: { url: URL }) =>
      url.searchParams.has('status') ? [] : answers.shift(),
  })
  open('')
  await screen.findByText('Closed for today')
  fireEvent.click(screen.getByText('Retry'))
  await screen.findByText('No contest rules yet')
  fireEvent.click(screen.getByText('Retry'))
  await screen.findByRole('heading', { name: 'Here' })
})
