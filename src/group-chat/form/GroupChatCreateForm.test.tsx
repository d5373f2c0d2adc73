import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import GroupChatCreateForm from './GroupChatCreateForm'

const told = { onCancel: vi.fn(), onCreated: vi.fn(), onBindEmailRequired: vi.fn() }

async function create(name: string, given: unknown = { id: 3 }) {
  const backend = answer({ 'POST /chat-groups': given })
  renderAt('/en/notifications', <GroupChatCreateForm locale="en" {...told} />)
  const field = screen.getByLabelText('Enter a group name')
  if (name) await userEvent.type(field, name)
  await userEvent.click(screen.getByRole('button', { name: 'Create' }))
  return { backend, field }
}

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 7, email: 'a@b.test', emailVerified: true }, 'token')
  vi.clearAllMocks()
})

test('a new group is handed on with the person as its owner', async () => {
  const { backend } = await create('  Lanterns ')
  await waitFor(() => expect(told.onCreated).toHaveBeenCalledOnce())
  expect(told.onCreated.mock.calls[0]?.[0]).toMatchObject({
    id: '3',
    name: 'Lanterns',
    currentUserRole: 'owner',
  })
  expect(backend.mock.calls[0]?.[1]?.body).toBe('{"name":"Lanterns","joinMode":"auto"}')
})

test.each([
  ['   ', undefined, 'Enter a group name', 0],
  ['Lanterns', json(refusal(409, 'Taken'), 409), 'This group name already exists', 1],
  ['Lanterns', json(refusal(400, '群名已存在'), 400), 'This group name already exists', 1],
])('the name %j is refused beside its field until it changes', async (name, given, text, calls) => {
  const { backend, field } = await create(name, given)
  expect((await screen.findByText(text)).role).toBe('alert')
  expect(backend).toHaveBeenCalledTimes(calls)
  await userEvent.type(field, 'x')
  expect(screen.queryByText(text)).toBeNull()
})

test('without a verified e-mail address the form only says so', async () => {
  useUserStore.getState().updateUser({ emailVerified: false })
  const { backend } = await create('')
  await screen.findByText('Please bind your email first')
  expect(told.onBindEmailRequired).toHaveBeenCalledOnce()
  expect(backend).not.toHaveBeenCalled()
})

test('nothing is sent while the picture is on its way', async () => {
  let store = (_: unknown) => {}
  const backend = answer({
    'POST /files/upload': () => new Promise((resolve) => (store = resolve)),
    'POST /chat-groups': { id: 3 },
  })
  renderAt('/en/notifications', <GroupChatCreateForm locale="en" {...told} />)
  const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!
  await userEvent.upload(chooser, new File(['x'], 'a.png', { type: 'image/png' }))
  await userEvent.type(screen.getByLabelText('Enter a group name'), 'Lanterns{Enter}')
  expect(backend).toHaveBeenCalledOnce()
  store({ fileURL: '/a.png' })
  await waitFor(() =>
    expect(isDisabled(screen.getByRole('button', { name: 'Create' }))).toBe(false),
  )
  await userEvent.click(screen.getByRole('button', { name: 'Create' }))
  await waitFor(() => expect(told.onCreated).toHaveBeenCalledOnce())
  expect(told.onCreated.mock.calls[0]?.[0]).toMatchObject({ avatarUrl: '/a.png' })
})
