/*
 * Drives the whole settings panel through its buttons and tabs against faked routes. `open` gives
 * each test a group with two members, Mia (7, the signed-in user) and Bo (8), and a test overrides
 * only the routes it is about. Many steps first wait for a text such as "Bo", because the members
 * arrive later than the preview. The store and the callbacks are shared by all tests and are
 * emptied before each.
 */
import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { GroupChatSettingsPanel } from './GroupChatSettingsPanel'

/**
 * The shape in which the server sends a member: a numeric id beside the nested user.
 */
const person = (id: number, username: string) => ({
  userId: id,
  user: { username, avatar: `/${id}.webp` },
})
/**
 * `id` is the request's own number, used in the approve and reject routes; `userId` is the person
 * asking. The two differ so that mixing them up would show.
 */
const request = (id: number, userId: number, username: string) => ({
  id,
  applicantId: userId,
  applicant: { username },
})
const refused = () => json(refusal(503, 'Busy'), 503)
const told = { onBack: vi.fn(), onExited: vi.fn(), onGroupMissing: vi.fn() }
const store = useGroupChatStore.getState

/** The settings as person 7 sees them, who came with what the list knows of the group. */
function open(role: 'owner' | 'member', routes: Parameters<typeof answer>[0] = {}) {
  // The test's routes are spread last, so they replace the default for the same key.
  const backend = answer({
    'GET /chat-groups/3': {
      id: 3,
      name: 'Lanterns',
      description: 'Light',
      joinMode: 'manual',
      role,
    },
    'GET /chat-groups/3/members': [{ ...person(7, 'Mia'), role }, person(8, 'Bo')],
    'GET /chat-groups/3/applications': [],
    ...routes,
  })
  // Carries no member count, description or join mode; those can come only from the routes or the
  // store.
  const previewGroup = { id: '3', name: 'Lanterns', currentUserRole: role }
  renderAt(
    '/en/notifications',
    <GroupChatSettingsPanel groupId="3" locale="en" previewGroup={previewGroup} {...told} />,
  )
  return backend
}

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
/**
 * Looks inside the dialog only, because the button behind it can have the same name, as "Remove"
 * does.
 */
const agree = async (name: string) =>
  userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name }))

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  // The group store is a module-level one, so a group left by one test would be known to the next.
  store().clear()
  vi.clearAllMocks()
})

// Four requests come down to two: 22 repeats person 9, and 23 is from Bo, who is already a member.
// Ada and Cy remain.
test('the owner lets people in; each of them asks once, and nobody who is in', async () => {
  open('owner', {
    'GET /chat-groups/3/applications': [
      request(21, 9, 'Ada'),
      request(22, 9, 'Ada'),
      request(23, 8, 'Bo'),
      request(24, 10, 'Cy'),
    ],
    'POST /chat-groups/3/applications/21/approve': null,
    'POST /chat-groups/3/applications/24/reject': refused,
  })
  // Gives the group a count of 2, which approving Ada has to raise to the "3 members" awaited
  // below; the approval itself answers with null.
  store().setGroup('3', { id: '3', name: 'Lanterns', currentUserRole: 'owner', memberCount: 2 })
  await screen.findByText('Bo')
  await userEvent.click(screen.getByRole('tab', { name: 'Requests' }))
  expect(await screen.findAllByRole('button', { name: 'Approve' })).toHaveLength(2)
  await userEvent.click(screen.getAllByRole('button', { name: 'Approve' })[0]!)
  await screen.findByText('3 members')
  // Ada's row is gone by now, so exactly one "Reject" is left, and it is Cy's. `press` would fail
  // on two.
  await press('Reject')
  await screen.findByText('Busy')
  // The refused rejection must not take the request off the list.
  expect(screen.getByText('Cy')).toBeTruthy()
  await userEvent.click(screen.getByRole('tab', { name: 'Members' }))
  expect(screen.getByText('Ada')).toBeTruthy()
})

// The dialog stays open after the failure: the second `agree` works without pressing "Remove" in
// the list again. Only success removes Bo and closes it.
test('whoever could not be removed is still there, and can be tried again', async () => {
  let fails = true
  open('owner', {
    'DELETE /chat-groups/3/members/8': () => (fails ? refused() : null),
  })
  await press('Remove')
  await agree('Remove')
  await screen.findByText('Busy')
  fails = false
  await agree('Remove')
  await waitFor(() => expect(screen.queryByText('Bo')).toBeNull())
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('a member can only leave', async () => {
  // Leaving is the removal of one's own membership, hence the 7 at the end of the route.
  open('member', { 'DELETE /chat-groups/3/members/7': null })
  // Waits for the members, since the checks for missing buttons would pass on a panel that hasn't
  // loaded its rows yet.
  await screen.findByText('Bo')
  // There can be thousands.
  expect([...document.querySelectorAll('img')].map(({ loading }) => loading)).toEqual([
    'lazy',
    'lazy',
  ])
  for (const name of ['Edit', 'Remove', 'Add member']) {
    expect(screen.queryByRole('button', { name })).toBeNull()
  }
  expect(screen.queryByRole('tab', { name: 'Requests' })).toBeNull()
  await press('Leave')
  await agree('Confirm')
  await waitFor(() => expect(told.onExited).toHaveBeenCalledOnce())
})

test('saving a new name keeps what only the group itself knows', async () => {
  const sent: unknown[] = []
  open('owner', {
    'PATCH /chat-groups/3': ({ body }: { body: object }) => {
      sent.push(body)
      // Answers with the id and what was sent, but no role, much less than the group's details
      // hold.
      return { id: 3, ...body }
    },
  })
  await press('Edit')
  const name = await screen.findByLabelText('Enter a group name')
  await userEvent.clear(name)
  // The spaces around the name are typed on purpose; the request below has to carry it trimmed.
  await userEvent.type(name, ' Bridges {Enter}')
  await screen.findByRole('heading', { name: 'Bridges' })
  // Description and join mode go along unchanged. Neither is in the preview, so the form must have
  // been filled from the group's details.
  expect(sent).toEqual([{ name: 'Bridges', description: 'Light', joinMode: 'manual' }])
})

// Of the four found, u7 is the user and is left out, and u8 is Bo, a member whose box is disabled.
// That leaves u9 and u10 to tick.
test('people are invited in the order of their ticks, once they are found', async () => {
  const invited: unknown[] = []
  const found = [7, 8, 9, 10].map((id) => ({ id, username: `u${id}` }))
  open('owner', {
    'GET /users/search': found,
    'POST /chat-groups/3/invitations': ({ body }: { body: { inviteeId: number } }) => {
      // Each person is invited by a request of their own, so the order of the requests can be
      // recorded.
      invited.push(body.inviteeId)
      return { inviteeId: body.inviteeId, invitee: { username: `u${body.inviteeId}` } }
    },
  })
  // Until the members are there, the panel couldn't know that u8 is one of them.
  await screen.findByText('Bo')
  await press('Add member')
  await userEvent.type(await screen.findByRole('textbox'), 'u{Enter}')
  await userEvent.click(await screen.findByRole('checkbox', { name: 'u10' }))
  await userEvent.click(screen.getByRole('checkbox', { name: 'u9' }))
  expect(screen.queryByRole('checkbox', { name: 'u7' })).toBeNull()
  expect(screen.getByRole('checkbox', { name: 'u8' })).toHaveProperty('disabled', true)
  await press('Invite')
  await screen.findByRole('tab', { name: 'Members' })
  // Ticked as 10 and then 9, against the order of the results, so sorting by id or by row would be
  // noticed.
  expect(invited).toEqual([10, 9])
  expect(screen.getByText('u10')).toBeTruthy()
})

test('a group that is gone is reported', async () => {
  // Only the members are refused; the group's details still load. One of the two being gone is
  // enough for the report, which must come once.
  open('member', { 'GET /chat-groups/3/members': json(refusal(1000, 'Gone'), 404) })
  await screen.findByText('Gone')
  await waitFor(() => expect(told.onGroupMissing).toHaveBeenCalledOnce())
})

// Rendered without `open`, because the preview here knows neither name nor role, as when somebody
// arrives from a notification. The members load from the start, and only the group's details fail
// until the retry.
test('a notification of a request leads to the request, or says why it cannot', async () => {
  let fails = true
  answer({
    'GET /chat-groups/3': () =>
      fails ? refused() : { id: 3, name: 'Lanterns', currentUserRole: 'owner' },
    'GET /chat-groups/3/members': [{ ...person(7, 'Mia'), role: 'owner' }],
    'GET /chat-groups/3/applications': [request(21, 9, 'Ada')],
  })
  renderAt(
    '/en/notifications',
    <GroupChatSettingsPanel
      groupId="3"
      locale="en"
      previewGroup={{ id: '3', name: '' }}
      initialTab="applications"
      {...told}
    />,
  )
  await screen.findByText('Busy')
  fails = false
  await press('Retry')
  // Ada's request appears without a click on the tab, since `initialTab` already asked for it; the
  // role that allows seeing it came with the retry.
  await screen.findByText('Ada')
})
