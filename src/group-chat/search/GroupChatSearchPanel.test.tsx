/*
 * Runs the search panel against faked routes, from typing a keyword to joining or opening what was
 * found. Each test calls `open` with its routes and then `search`, which submits with Enter. The
 * signed-in person and the cleared `onOpenGroup` are set up anew before each test, since both
 * outlive a single one.
 */
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import GroupChatSearchPanel from './GroupChatSearchPanel'

const onOpenGroup = vi.fn()

function open(routes: Parameters<typeof answer>[0]) {
  const backend = answer(routes)
  renderAt(
    '/en/notifications',
    <GroupChatSearchPanel locale="en" onBack={vi.fn()} onOpenGroup={onOpenGroup} />,
  )
  return backend
}
/**
 * Clears the field first, so a second search doesn't append its text to the first.
 */
const search = async (text: string) => {
  const field = screen.getByRole('textbox')
  await userEvent.clear(field)
  await userEvent.type(field, `${text}{Enter}`)
}

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  onOpenGroup.mockClear()
})

// Lanterns has 4 of 9 members and can be joined; Crowd has 4 of 4 and is full. That leaves a
// single "Join group" button for the click to find.
test('a group can be joined where it was found, and opened from then on', async () => {
  const group = { id: 3, name: 'Lanterns', memberCount: 4, maxMembers: 9 }
  open({
    'GET /chat-groups/search': [group, { ...group, id: 4, name: 'Crowd', maxMembers: 4 }],
    'GET /chat-groups/3': { ...group, joinMode: 'auto' },
    'POST /chat-groups/3/members': group,
  })
  await search('l')
  const full = await screen.findByRole('button', { name: 'Group is full' })
  expect(isDisabled(full)).toBe(true)
  await userEvent.click(screen.getByRole('button', { name: 'Join group' }))
  await screen.findByText('Join request submitted')
  screen.getByRole('button', { name: /^Lanterns/ }).focus()
  await userEvent.keyboard('{Enter}')
  // The id is the string "3" although the server sent a number, and the status shows that the card
  // now holds the joined group rather than the row of the search.
  expect(onOpenGroup.mock.calls[0]?.[0]).toMatchObject({ id: '3', joinStatus: 'joined' })
})

// Both the details and the direct join are refused with 403, so only the application goes through.
// Name, size and description can then come only from the row that the search found.
test('whoever asks to be let in still sees which group that is', async () => {
  const closed = () => json(refusal(403, 'Members only'), 403)
  open({
    'GET /chat-groups/search': [
      { id: 3, name: 'Lanterns', description: 'By night', memberCount: 4 },
    ],
    'GET /chat-groups/3': closed,
    'POST /chat-groups/3/members': closed,
    'POST /chat-groups/3/applications': { id: 8, groupId: 3, status: 'pending' },
  })
  await search('l')
  await userEvent.click(await screen.findByRole('button', { name: 'Join group' }))
  await screen.findByRole('button', { name: 'Applied' })
  for (const text of ['Lanterns', '4 members', 'By night']) screen.getByText(text)
})

test('only the newest search counts, and an empty field none', async () => {
  // Holds the `resolve` of each request under its keyword, so the test decides which answer
  // arrives first.
  const waiting = new Map<string | null, (rows: unknown) => void>()
  open({
    'GET /chat-groups/search': ({ url }: { url: URL }) =>
      new Promise((resolve) => waiting.set(url.searchParams.get('keyword'), resolve)),
  })
  await search('old')
  await search('new')
  // The newer search is answered first and the older one after it, the order in which a late
  // answer could overwrite the right one.
  waiting.get('new')!([{ id: 2, name: 'New' }])
  waiting.get('old')!([{ id: 1, name: 'Old' }])
  await screen.findByText('New')
  expect(screen.queryByText('Old')).toBeNull()
  await userEvent.clear(screen.getByRole('textbox'))
  expect(screen.queryByText('New')).toBeNull()
})

// The error shows the server's own message and a retry. The same search then succeeds with an
// empty list, which has to read differently.
test('a search that fails is not one without results', async () => {
  let fails = true
  open({ 'GET /chat-groups/search': () => (fails ? json(refusal(503, 'Busy'), 503) : []) })
  await search('x')
  await screen.findByText('Busy')
  fails = false
  await userEvent.click(screen.getByRole('button', { name: 'Retry' }))
  await screen.findByText('No results')
})
