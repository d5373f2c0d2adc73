/*
 * Tests the topic tab of the community page with a faked backend: that a saved visit is restored
 * without requests, and that its parts load, fail and recover separately. A visit is saved through
 * the same handoff functions that the navigation uses, and its payload is given to a second
 * rendering as the initial state.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import {
  consumeCommunityProfileHandoff,
  saveCommunityProfileHandoff,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityTopicTab from './CommunityTopicTab'

const topic = (id: number, name: string) => ({ id, name, postsCount: 3 })
/**
 * The caption repeats the order that was asked for, so "Rain, latest" proves both the topic and
 * the sort of the request.
 */
const posts =
  (name: string) =>
  ({ url }: { url: URL }) => [{ id: 1, caption: `${name}, ${url.searchParams.get('sort')}` }]
const everything = {
  'GET /tags': [topic(1, 'cats')],
  'GET /tags/hot': [topic(2, 'rain'), topic(3, 'sea')],
  'GET /tags/2/posts': posts('Rain'),
  'GET /tags/3/posts': posts('Sea'),
}

beforeEach(() => {
  fakeIntersections()
})

function open(routes: Parameters<typeof answer>[0], payload?: unknown) {
  const backend = answer(routes)
  const view = renderAt(
    '/en/community?tab=topic',
    <NavigationTransitionProvider locale="en">
      <CommunityTopicTab locale="en" initialHandoff={payload} />
    </NavigationTransitionProvider>,
  )
  return { backend, ...view }
}
const post = (name: string) => screen.findByRole('button', { name })
const chip = (name: RegExp) => screen.getByRole('button', { name })

/** As a visit to somebody's profile saves it, through storage. */
function leave() {
  setActiveCommunityTab('topic')
  saveCommunityProfileHandoff('en')
  // The round trip drops what JSON cannot hold, such as functions and undefined, so the tab has to
  // manage with plain data.
  return JSON.parse(JSON.stringify(consumeCommunityProfileHandoff('en')!.payload)) as object
}

test('coming back finds the same topic in the same order, without a request', async () => {
  const first = open(everything)
  await post('Rain, latest')
  fireEvent.click(chip(/#sea/))
  fireEvent.click(screen.getByRole('tab', { name: 'Popular' }))
  await post('Sea, hot')
  const payload = leave()
  first.unmount()

  // No routes are given: whatever appears now can only come from the payload.
  const second = open({}, payload)
  await post('Sea, hot')
  expect(chip(/#sea/).getAttribute('aria-pressed')).toBe('true')
  expect(screen.getByRole('heading', { name: 'cats' })).toBeTruthy()
  expect(second.backend).not.toHaveBeenCalled()
  second.unmount()

  // A record of another form is none.
  open(everything, { ...payload, activeSort: 'hot' })
  // One field of the wrong form discards the whole record, so the first hot topic is shown and not
  // "sea".
  await post('Rain, latest')
})

test('each part fails for itself and can be asked for again', async () => {
  const down = () => json(refusal(500, ''), 500)
  // A copy, so that the entry replaced below does not change the routes of other tests.
  const routes: Record<string, unknown> = { ...everything, 'GET /tags/hot': down }
  const { backend } = open(routes)
  await screen.findByRole('heading', { name: 'cats' })
  // Without topics there is no feed either.
  await waitFor(() => expect(screen.getAllByText(/^Something went wrong/)).toHaveLength(2))
  routes['GET /tags/hot'] = everything['GET /tags/hot']
  // Finding exactly one button matters: of the two notices only one offers to try again.
  fireEvent.click(screen.getByRole('button', { name: /^Something went wrong/ }))
  await post('Rain, latest')
  // The tags, the hot topics twice and the posts of "rain": the part that had worked is not asked
  // for again.
  expect(backend).toHaveBeenCalledTimes(4)
})
