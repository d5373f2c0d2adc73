import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { GroupChatPane, type GroupPane } from './GroupChatPane'
import { getGroupChatLabels } from './groupChatLabels'

const told = {
  onClose: vi.fn(),
  onOpenGroup: vi.fn(),
  onCreated: vi.fn(),
  onBindEmailRequired: vi.fn(),
}
const draw = (pane: GroupPane) =>
  renderAt(
    '/en/notifications',
    <GroupChatPane pane={pane} locale="en" labels={getGroupChatLabels('en')} {...told} />,
  )

test.each(['create', 'search'] as const)('turning a tablet empties no field: %s', async (pane) => {
  draw(pane)
  const field = async () => (await screen.findAllByRole<HTMLInputElement>('textbox'))[0]!
  await userEvent.type(await field(), 'Lant')
  act(() => useUIStore.setState({ isDesktop: !useUIStore.getState().isDesktop }))
  expect((await field()).value).toBe('Lant')
})

test('a group whose form was closed meanwhile is not opened', async () => {
  useUserStore.getState().setAuth({ id: 7, email: 'a@b.test', emailVerified: true }, 'token')
  let give = (_: unknown) => {}
  answer({ 'POST /chat-groups': () => new Promise((resolve) => (give = resolve)) })
  const { unmount } = draw('create')
  await userEvent.type(await screen.findByLabelText('Enter a group name'), 'Lanterns{Enter}')
  unmount()
  give({ id: 3 })
  await waitFor(() => expect(told.onCreated).toHaveBeenCalledOnce())
  expect(told.onCreated.mock.calls[0]?.[1]).toBe(false)
})
