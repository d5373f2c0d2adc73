/*
 * Draws the room against faked routes and acts on it from both sides: as a user, through the field
 * and buttons, and as the chat line, by putting messages and groups straight into the store that
 * the room shows. The store is cleared before each test but not between two drawings within one.
 * Flags such as `fails` change what a route answers while the room stays open.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { getGroupChatLabels } from '../groupChatLabels'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { GroupChatRoom } from './GroupChatRoom'

const store = useGroupChatStore.getState
const group = { id: 3, name: 'Lanterns', memberCount: 4 }
/**
 * A higher id is a millisecond later, so order by id and by time agree. The default sender 9 is
 * somebody else, as user 42 is signed in.
 */
const said = (id: number, senderId = 9) => ({
  id,
  content: `m${id}`,
  createdAt: new Date(1.7e12 + id).toISOString(),
  sender: { id: senderId, username: 'uma' },
})
/**
 * Messages are answered newest first, while the room shows the oldest first. Routes given by a
 * test replace these.
 */
const backendWith = (routes: object = {}) =>
  answer({
    'GET /chat-groups/3': group,
    'GET /chat-groups/3/messages': [said(2), said(1)],
    'POST /chat-groups/3/messages/read': null,
    'GET /settings/public/group_chat_risk_warning': {},
    ...routes,
  })

const labels = getGroupChatLabels('en')
const room = (props: object = {}) => (
  <GroupChatRoom
    groupId="3"
    locale="en"
    labels={{
      ...labels,
      members: labels.memberCountLabel,
      inputPlaceholder: labels.messagePlaceholder,
      loading: 'Loading...',
    }}
    {...props}
  />
)
/**
 * The text has to be in the field before Enter, since the composer sends nothing while its value
 * is blank.
 */
const write = async (text: string) => {
  const field = await screen.findByRole('textbox')
  fireEvent.change(field, { target: { value: text } })
  fireEvent.keyDown(field, { key: 'Enter' })
}

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 42, nickname: 'Mia' }, 'T')
  store().clear()
})

test('a room is read and counts as read only while somebody sees it', async () => {
  const backend = backendWith()
  const onMessagesLoaded = vi.fn()
  const marks = () => backend.mock.calls.filter(([url]) => String(url).endsWith('/read')).length
  // An inactive room must neither request the group or its messages nor set the group being
  // viewed, which would make it count as seen.
  const { unmount } = renderAt('/en', room({ active: false, onMessagesLoaded }))
  expect(store().viewingGroupId).toBeNull()
  expect(backend.mock.calls.some(([url]) => String(url).includes('chat-groups'))).toBe(false)
  unmount()

  const seen = renderAt('/en', room({ onMessagesLoaded }))
  await screen.findByText('m2')
  expect(screen.getByText('4 members')).toBeTruthy()
  await waitFor(() => expect(marks()).toBe(1))
  expect(onMessagesLoaded).toHaveBeenCalledTimes(2)
  expect(store().viewingGroupId).toBe('3')
  seen.unmount()
  expect(store().viewingGroupId).toBeNull()
})

test('what could not be sent stays, says why, and goes out again when asked to', async () => {
  let refused = true
  // When no longer refused, the answer is message 5 from user 42 with the sent body laid over it,
  // so the content checked at the end is what was sent.
  backendWith({
    'POST /chat-groups/3/messages': ({ body }: { body: object }) =>
      refused ? json(refusal(503, 'Too busy'), 503) : { ...said(5, 42), ...body },
  })
  renderAt('/en', room())
  await write('  Hello\nall ')
  // The field empties at once, before the refusal is known; the text lives on in the message that
  // can be resent.
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe('')
  await screen.findByText('Too busy')
  refused = false
  fireEvent.click(screen.getByRole('button', { name: 'resend' }))
  fireEvent.click(await screen.findByRole('button', { name: 'Confirm' }))
  await waitFor(() => expect(screen.queryByRole('button', { name: 'resend' })).toBeNull())
  // The blanks around the text are gone, the line break inside it stays, and the message now has
  // the server's id.
  expect(store().rooms['3']?.messages.at(-1)).toMatchObject({ id: '5', content: 'Hello\nall' })
})

/**
 * Wrapped in act, so the room is drawn anew before the next check.
 */
const hear = (id: number, isMine = false) =>
  act(() =>
    store().applyIncomingMessage({
      ...said(id),
      id: String(id),
      groupId: '3',
      type: 'text',
      isMine,
      sender: { id: '9', name: 'Uma', avatarUrl: null },
    }),
  )

test('what is missing before later messages is said, and comes by itself', async () => {
  let fails = true
  backendWith({
    'GET /chat-groups/3/messages': () =>
      fails ? json(refusal(503, 'Too busy'), 503) : [said(5), said(2), said(1)],
  })
  renderAt('/en', room())
  await screen.findByText('Too busy')
  // The history was refused, so m5 stands alone and the list has to begin with the loading text
  // for what is missing before it.
  hear(5)
  const list = screen.getByText('m5').closest('[data-group-chat-message-list]')!
  expect(list.textContent).toMatch(/^Loading.*m5/)
  fails = false
  // Nothing is pressed: the room asks again by itself. The answer holds 1, 2 and 5, which closes
  // the gap.
  await screen.findByText('m2')
  expect(list.textContent).toMatch(/m1.*m2.*m5/)
  expect(list.textContent).not.toContain('Loading')
})

test('only what others have just written is spoken', async () => {
  backendWith()
  renderAt('/en', room())
  await screen.findByText('m2')
  const spoken = () => screen.getByRole('log').textContent
  // The history is on screen by now but is not news, so the log stays empty.
  expect(spoken()).toBe('')
  hear(5)
  expect(spoken()).toBe('Uma: m5')
  // Neither an own message nor the arrival of an older page may replace what was spoken last.
  hear(6, true)
  act(() => store().prependOlderMessages('3', [], false))
  expect(spoken()).toBe('Uma: m5')
})

test.each([
  ['dissolved', 'Group dissolved'],
  ['removed', 'You were removed from this group'],
] as const)('somebody typing in a group that is %s reads so', async (membershipState, notice) => {
  backendWith()
  renderAt('/en', room())
  // The draft is there on purpose: even a started text must not keep the composer once the
  // membership has ended.
  fireEvent.change(await screen.findByRole('textbox'), { target: { value: 'But I' } })
  act(() => store().setGroup('3', { id: '3', name: 'Lanterns', membershipState }))
  expect(screen.getByText(notice)).toBeTruthy()
  expect(screen.queryByRole('textbox')).toBeNull()
})

test('a group that is gone says so and tells the centre; a stored copy is still shown', async () => {
  backendWith({ 'GET /chat-groups/3': () => json(refusal(1000, 'No such group'), 404) })
  const onGroupMissing = vi.fn()
  const { unmount } = renderAt(
    '/en',
    room({ onGroupMissing, previewGroup: { id: '3', name: 'L' } }),
  )
  await screen.findByText('No such group')
  await waitFor(() => expect(onGroupMissing).toHaveBeenCalledOnce())
  // A preview given as a prop does not count as a stored copy, so no messages are shown with it.
  expect(screen.queryByText('m2')).toBeNull()
  unmount()
  // Now the group is in the store, and its messages are shown although the request for it fails
  // again. The mock is the same one, so its second call belongs to this drawing.
  store().setGroup('3', { id: '3', name: 'Lanterns' })
  renderAt('/en', room({ onGroupMissing }))
  await waitFor(() => expect(onGroupMissing).toHaveBeenCalledTimes(2))
  expect(await screen.findByText('m2')).toBeTruthy()
})

test('messages refused while the session was in doubt come once it has proved good', async () => {
  let isRefused = true
  backendWith({
    'GET /chat-groups/3/messages': () =>
      isRefused ? json(refusal(401, 'Unauthorized'), 401) : [said(2), said(1)],
    'GET /users/me': () => new Promise(() => {}),
  })
  renderAt('/en', room())
  await screen.findByText('Unauthorized')
  isRefused = false
  // The request for /users/me stays open, so this confirmation is what makes the room read its
  // messages again and drop the error.
  act(() => useUserStore.getState().confirmAuth({ id: 42, nickname: 'Mia' }))
  expect(await screen.findByText('m2')).toBeTruthy()
  expect(screen.queryByText('Unauthorized')).toBeNull()
})
