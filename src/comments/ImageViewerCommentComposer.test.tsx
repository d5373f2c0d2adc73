import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ImageViewerCommentComposer } from './ImageViewerCommentComposer'

const verified = { id: 7, email: 'neo@a.test', emailVerified: true }
const [onSubmit, onFocus] = [vi.fn(), vi.fn()]

beforeEach(() => {
  vi.clearAllMocks()
  useUserStore.getState().clearAuth()
  useUIStore.getState().hideLoginPromptDrawer()
})

const draw = (props = {}) =>
  renderAt(
    '/en',
    <ImageViewerCommentComposer
      value="hi"
      placeholder="Say something"
      onChange={() => {}}
      onSubmit={onSubmit}
      onFocus={onFocus}
      {...props}
    />,
  )
const field = () => screen.getAllByRole<HTMLInputElement>('textbox')[0]!

test('a guest is asked to sign in, however they reach the field, and is not asked again by it', () => {
  draw()
  expect(field().placeholder).toBe('请先登录/注册，点此登录/注册')
  const ways = [
    () => fireEvent.click(field()),
    () => act(() => field().focus()),
    () => fireEvent.click(screen.getByRole('button', { name: 'send comment' })),
  ]
  for (const reach of ways) {
    useUIStore.getState().hideLoginPromptDrawer()
    reach()
    expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
    // Closing a dialog gives the keyboard back to what had it last.
    expect(document.activeElement).not.toBe(field())
  }
  expect(onFocus).not.toHaveBeenCalled()
  expect(onSubmit).not.toHaveBeenCalled()
})

test.each([
  ['verified', verified],
  ['unverified', { id: 7, email: '' }],
])('who presses before the account is known to be %s is led on then', async (outcome, me) => {
  let tell = (_: object) => {}
  answer({
    'GET /users/me': () => new Promise<object>((resolve) => (tell = resolve)),
    'GET /settings/public/email_verification_award': null,
  })
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  draw()
  fireEvent.click(field())
  await waitFor(() => expect(fetch).toHaveBeenCalled())
  expect(onFocus).not.toHaveBeenCalled()
  tell(me)
  if (outcome === 'verified') {
    await waitFor(() => expect(document.activeElement).toBe(field()))
    expect(onFocus).toHaveBeenCalled()
  } else {
    await screen.findByText('验证邮箱，即刻享受以下权益')
    expect(field().placeholder).toBe('请先绑定邮箱，点此绑定')
  }
})

test('Enter sends, but not while it only takes over a word from an input method', () => {
  useUserStore.getState().setAuth(verified, 'token')
  draw()
  fireEvent.keyDown(field(), { key: 'Enter', isComposing: true })
  fireEvent.keyDown(field(), { key: 'Enter', keyCode: 229 })
  expect(onSubmit).not.toHaveBeenCalled()
  fireEvent.keyDown(field(), { key: 'Enter' })
  expect(onSubmit).toHaveBeenCalledOnce()
})

test('a blank text cannot be sent, and nothing changes while one is on its way', () => {
  useUserStore.getState().setAuth(verified, 'token')
  const { unmount } = draw({ value: '  ' })
  fireEvent.click(screen.getByRole('button'))
  unmount()
  draw({ submitting: true })
  fireEvent.click(screen.getByRole('button', { name: '内容审核中' }))
  fireEvent.keyDown(field(), { key: 'Enter' })
  expect(field().readOnly).toBe(true)
  expect(onSubmit).not.toHaveBeenCalled()
})
