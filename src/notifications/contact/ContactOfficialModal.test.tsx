/*
 * Tests what becomes of the contact dialog after a press on the join button: it closes on the way
 * to the room, stays open with an error, or closes to ask a guest to sign in. Each test sets the
 * backend's answers first, then calls open, which renders the dialog and presses the button, and
 * waits for the outcome.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import ContactOfficialModal from './ContactOfficialModal'

const JOIN = 'POST /chat-groups/join-official'
const onClose = vi.fn()
const error = vi.fn()
const open = (at = '/en/creation') => {
  const { router } = renderAt(at, <ContactOfficialModal visible onClose={onClose} locale="en" />)
  fireEvent.click(screen.getByRole('button', { name: /Join now/ }))
  return router
}

// onClose is shared, and toHaveBeenCalledOnce would count the calls of earlier tests too.
beforeEach(() => {
  onClose.mockClear()
  setAppMessage({ success: vi.fn(), info: vi.fn(), warning: vi.fn(), error })
  act(() => {
    useUserStore.getState().clearAuth()
    useUserStore.getState().setAuth({ id: 7 }, 'token')
  })
})

// When joining answers with null, the room is looked up among the own groups: 501 is chosen over 5
// because it is marked as official.
test.each([
  ['the group that was joined', { [JOIN]: { id: 501 } }],
  [
    'the official one of the own groups',
    { [JOIN]: null, 'GET /chat-groups': [{ id: 5 }, { id: 501, isOfficial: true }] },
  ],
])('opens the room of %s', async (_, routes) => {
  answer(routes)
  const router = open()
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe('/en/notifications?center=groups&groupId=501')
})

// A refusal is shown in the backend's own words; an empty list of groups gets a message from the
// app.
test.each([
  ['Closed for today', { [JOIN]: json(refusal(403, 'Closed for today'), 403) }],
  ['No official group is available', { [JOIN]: null, 'GET /chat-groups': [] }],
])('stays open when it has to say: %s', async (text, routes) => {
  answer(routes)
  open()
  await waitFor(() => expect(error).toHaveBeenCalledWith(text))
  expect(onClose).not.toHaveBeenCalled()
})

// The address decides which of the two ways to sign in is opened. The backend must not be asked at
// all for a guest.
test.each([
  ['/en/creation', 'isLoginPromptDrawerOpen'],
  ['/en/download', 'isLoginModalOpen'],
] as const)('a guest on %s is asked to sign in', async (at, flag) => {
  const backend = answer({})
  act(() => useUserStore.getState().clearAuth())
  open(at)
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  expect(useUIStore.getState()[flag]).toBe(true)
  expect(backend).not.toHaveBeenCalled()
})
