import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import ProfileEditPage from './ProfileEditPage'

const profile = { id: 9001, userID: 7, nickname: 'Neo', bio: '' }

function open(routes: Parameters<typeof answer>[0] = {}) {
  useUserStore.getState().setAuth({ id: 7, username: 'neo', nickname: 'Thomas' }, 'token')
  const sent: unknown[] = []
  answer({
    'POST /content-audit/text': { status: 'manual_review' },
    'PUT /users/7': ({ body }: { body: unknown }) => {
      sent.push(body)
      return {}
    },
    'GET /user-profiles/me': profile,
    ...routes,
  })
  renderAt('/en/personal/profile', <ProfileEditPage />)
  return sent
}

async function write(row: RegExp, text: string) {
  await userEvent.click(screen.getByRole('button', { name: row }))
  const field = await screen.findByRole('textbox')
  await userEvent.clear(field)
  if (text) await userEvent.type(field, text)
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
}

test('a new nickname goes to the account and shows everywhere', async () => {
  const sent = open()
  await write(/Nickname/, '  Neo ')
  await screen.findByText('Updated successfully')
  expect(sent).toEqual([{ nickname: 'Neo' }])
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(useUserStore.getState().user).toMatchObject({ id: '7', username: 'neo', nickname: 'Neo' })
})

test('a text that is refused is not sent, and stays to be mended', async () => {
  const sent = open({ 'POST /content-audit/text': { status: 'rejected', message: 'Be kind' } })
  await write(/Bio/, 'Something rude')
  await screen.findByText('Be kind')
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('Something rude')
  expect(sent).toEqual([])
})

test('a picture is shown once it is stored and taken over', async () => {
  const sent = open({
    'POST /files/upload': { url: 'https://cdn.test/new.png' },
    'GET /user-profiles/me': () => json(refusal(503, 'Busy'), 503),
  })
  const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!
  await userEvent.upload(chooser, new File(['x'], 'a.png', { type: 'image/png' }))
  await screen.findByText('Avatar updated')
  expect(sent).toEqual([{ avatar: 'https://cdn.test/new.png' }])
  expect(screen.getByAltText<HTMLImageElement>('Thomas').src).toBe('https://cdn.test/new.png')
})

test('what comes back after a change of account is dropped', async () => {
  open({
    'PUT /users/7': () => {
      useUserStore.getState().setAuth({ id: 8, nickname: 'Trinity' }, 'other')
      return {}
    },
  })
  await write(/Nickname/, 'Neo')
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeTruthy())
  expect(useUserStore.getState().user).toEqual({ id: 8, nickname: 'Trinity' })
})

test('speaks English where its texts are not translated', async () => {
  answer({ 'GET /user-profiles/me': profile })
  renderAt('/pt-br/personal/profile', <ProfileEditPage />)
  expect(await screen.findByRole('button', { name: /Nickname/ })).toBeTruthy()
})
