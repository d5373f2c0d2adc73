/*
 * Takes the verification modal through its steps with mocked answers and the real user store. One
 * test walks from typing an address to taking the reward; two hold the bind answer back to see
 * what it may still change after the modal was closed or the user replaced; the last opens it for
 * a verified user.
 */
import { act, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { setAppMessage } from '#/ui/feedback'
import EmailVerificationModal from './EmailVerificationModal'

const message = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }
const onClose = vi.fn()
const onVerified = vi.fn()
const user = () => useUserStore.getState().user
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const award = { 'GET /settings/public/verification_award': { value: '500' } }

beforeEach(() => {
  setAppMessage(message)
  useUserStore.getState().setAuth({ id: 7, email: null }, 'T')
})
afterEach(() => vi.clearAllMocks())

const modal = (open: boolean) => (
  <EmailVerificationModal open={open} onClose={onClose} onVerified={onVerified} />
)

/**
 * An owner that really closes the modal when onClose is called, so the full walk ends as it would
 * in use.
 */
function OpenAtFirst() {
  const [open, setOpen] = useState(true)
  onClose.mockImplementation(() => setOpen(false))
  return modal(open)
}

test('binds an address, proves it and gives the reward', async () => {
  const codes: unknown[] = []
  answer({
    ...award,
    'POST /auth/bind-email': {},
    'POST /auth/verify-email': ({ body }: { body: { token: string } }) => {
      // The three submissions get three different answers: a refusal with a message, a success
      // that says not verified, and at last a verified one.
      codes.push(body.token)
      if (codes.length === 1) return json(refusal(400, 'Expired'), 400)
      return codes.length === 2 ? { verified: false } : { verified: true }
    },
    'GET /users/7/credits/balance': { balance: 1500 },
  })
  render(<OpenAtFirst />)
  const type = userEvent.setup()
  await type.type(screen.getByLabelText('请输入您的邮箱地址'), ' ann@b')
  await type.click(button('立即验证'))
  expect(message.error).toHaveBeenLastCalledWith('请输入正确的邮箱地址')
  await type.type(screen.getByLabelText('请输入您的邮箱地址'), '.c ')
  await type.click(button('立即验证'))

  const code = await screen.findByLabelText('请输入验证码')
  expect(message.success).toHaveBeenCalledWith('验证码已发送，请查收邮箱')
  expect(isDisabled(button('60s 后重新获取'))).toBe(true)
  // The address is in the session as soon as the code is sent, before it is proved.
  expect(user()).toEqual({ id: 7, email: 'ann@b.c' })
  await type.click(code)
  // Only the digits count, so this gives '12345', one short of six, and is refused without a
  // request.
  await type.paste('12-34 5')
  await type.click(button('完成验证'))
  expect(message.error).toHaveBeenLastCalledWith('请输入6位数字验证码')
  // The x is dropped, the 6 completes '123456', and the 7 is one digit too many and is dropped as
  // well.
  await type.type(code, 'x67')
  await type.click(button('完成验证'))
  expect(message.error).toHaveBeenLastCalledWith('Expired')
  await type.click(button('完成验证'))
  expect(message.error).toHaveBeenLastCalledWith('验证码错误或已过期')
  expect(user()).toEqual({ id: 7, email: 'ann@b.c' })

  await type.click(button('完成验证'))
  await screen.findByText('500金币')
  // Three entries show that the five-digit attempt was never sent and that a failed attempt keeps
  // the typed code.
  expect(codes).toEqual(['123456', '123456', '123456'])
  expect(user()).toMatchObject({ email: 'ann@b.c', emailVerified: true })
  // The second click falls into the running claim, so the modal is closed once.
  await type.dblClick(button('领取奖励'))
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1))
  expect(onVerified).toHaveBeenCalledWith('ann@b.c')
  expect(useUserStore.getState().creditsBalance).toBe('1500')
})

test('an answer after closing is kept but does not move the next opening', async () => {
  let reply!: (data: object) => void
  answer({ ...award, 'POST /auth/bind-email': () => new Promise((done) => (reply = done)) })
  // The stored address fills the field, so the button can be pressed without typing.
  useUserStore.getState().updateUser({ email: 'a@b.c' })
  const { rerender } = render(modal(true))
  await userEvent.click(button('立即验证'))
  await waitFor(() => expect(reply).toBeDefined())
  // Taking the address away again makes its return at the end attributable to the late answer.
  useUserStore.getState().updateUser({ email: null })
  rerender(modal(false))
  rerender(modal(true))
  // The new opening has sent nothing itself; its button waits for the call of the previous one.
  expect(isDisabled(button('发送中...'))).toBe(true)
  await act(async () => reply({}))
  // The first step's button is back, so the late answer did not carry this opening on to the code
  // step.
  await waitFor(() => expect(isDisabled(button('立即验证'))).toBe(false))
  expect(user()).toEqual({ id: 7, email: 'a@b.c' })
})

test('an answer for somebody who has signed out changes nothing', async () => {
  let reply!: (data: object) => void
  answer({ ...award, 'POST /auth/bind-email': () => new Promise((done) => (reply = done)) })
  useUserStore.getState().updateUser({ email: 'a@b.c' })
  render(modal(true))
  await userEvent.click(button('立即验证'))
  await waitFor(() => expect(reply).toBeDefined())
  // User 7 asked, but user 8 is signed in when the answer comes, and must not receive the address
  // of user 7.
  act(() => useUserStore.getState().setAuth({ id: 8 }, 'other'))
  await act(async () => reply({}))
  expect(user()).toEqual({ id: 8 })
  expect(message.success).not.toHaveBeenCalled()
})

test('a verified user finds the reward taken', async () => {
  answer(award)
  useUserStore.getState().updateUser({ email: 'a@b.c', emailVerified: true })
  render(modal(true))
  expect(isDisabled(button('已领取'))).toBe(true)
  expect(screen.getByRole('dialog', { name: '领取奖励' })).toBeTruthy()
  // Leaving with Escape or the cross is not a claim, so onVerified stays uncalled.
  await userEvent.keyboard('{Escape}')
  await userEvent.click(button('关闭'))
  expect(onVerified).not.toHaveBeenCalled()
  expect(onClose).toHaveBeenCalled()
})
