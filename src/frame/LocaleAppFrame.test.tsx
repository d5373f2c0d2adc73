import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { setDocumentTitleOverride } from '#/navigation/documentTitle'
import { useDocumentTitle } from '#/navigation/useDocumentTitle'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { LocaleAppFrame } from './LocaleAppFrame'

const askedForUser = vi.fn(() => ({ id: 7 }))

beforeEach(() => {
  askedForUser.mockClear()
  answer({ 'GET /users/me': askedForUser })
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  useUIStore.getState().hideLoginModal()
})

const open = (address: string) =>
  renderAt(
    address,
    <LocaleAppFrame>
      <input aria-label="draft" />
    </LocaleAppFrame>,
  )

test('the session is not read again on the way from signing in to the ordinary frame', async () => {
  const { router } = open('/en/auth/login')
  expect(screen.queryAllByRole('navigation')).toHaveLength(0)
  await act(() => router.navigate('/jp/creation'))
  expect(screen.queryAllByRole('navigation')).not.toHaveLength(0)
  expect(askedForUser).toHaveBeenCalledOnce()
  expect(localStorage.getItem('locale')).toBe('jp')
})

test('what is typed to sign in stays while the page below changes with its frame', async () => {
  const { router } = open('/en/auth/forgot-password')
  act(() => useUIStore.getState().showLoginModal())
  fireEvent.change(await screen.findByLabelText('Account'), { target: { value: 'ann' } })
  await act(() => router.navigate('/en/community'))
  expect(screen.getByLabelText<HTMLInputElement>('Account').value).toBe('ann')
})

test('what is written stays for who signs in or only has to do so again, and goes with the person', () => {
  const { setAuth, clearAuth, expireAuth } = useUserStore.getState()
  act(clearAuth)
  open('/en/publish')
  const field = () => screen.getByLabelText<HTMLInputElement>('draft')
  const after = (change: () => void) => {
    fireEvent.change(field(), { target: { value: 'My secret' } })
    act(change)
    return field().value
  }
  expect(after(() => setAuth({ id: 7 }, 'a'))).toBe('My secret')
  expect(after(expireAuth)).toBe('My secret')
  expect(after(() => setAuth({ id: '7' }, 'b'))).toBe('My secret')
  expect(after(expireAuth)).toBe('My secret')
  expect(after(() => setAuth({ id: 8 }, 'c'))).toBe('')
  expect(after(clearAuth)).toBe('')
})

test('an invitation is offered once, not again to who logs out', async () => {
  open('/en/creation?inviteCode=FRIEND01')
  const ui = useUIStore.getState
  await waitFor(() => expect(ui().isLoginModalOpen).toBe(true))
  act(ui().hideLoginModal)
  await act(async () => useUserStore.getState().clearAuth())
  expect(ui().isLoginModalOpen).toBe(false)
})

test('a window is wide from 1024 px on', () => {
  open('/en/creation')
  for (const [width, isDesktop] of [
    [1023, false],
    [1024, true],
  ] as const) {
    vi.stubGlobal('innerWidth', width)
    act(() => void window.dispatchEvent(new Event('resize')))
    expect(useUIStore.getState().isDesktop).toBe(isDesktop)
  }
})

test('a window that has been scrolled is back at its top on the next page', async () => {
  const { router } = open('/en/creation')
  const scrollTo = vi.spyOn(window, 'scrollTo').mockImplementation(() => {})
  await act(() => router.navigate('/en/community'))
  expect(scrollTo).not.toHaveBeenCalled()
  vi.stubGlobal('scrollY', 300)
  await act(() => router.navigate('/en/personal'))
  expect(scrollTo).toHaveBeenCalledWith(0, 0)
})

test("a new page is not read under the last one's own title, and its name follows its title", async () => {
  const Screen = () => {
    useDocumentTitle(useLocation().pathname === '/en/creation' ? 'A tool' : '')
    return null
  }
  const { router } = renderAt(
    '/en/creation',
    <LocaleAppFrame>
      <Screen />
    </LocaleAppFrame>,
  )
  const read: (string | null)[] = []
  const main = screen.getByRole('main')
  main.addEventListener('focus', () => read.push(main.getAttribute('aria-label')))
  await act(() => router.navigate('/en/community'))
  expect(read).toEqual(['Community · MIVO AI'])
  act(() => setDocumentTitleOverride('A topic'))
  expect(main.getAttribute('aria-label')).toBe('A topic · MIVO AI')
  act(() => setDocumentTitleOverride(null))
})

test('a new page starts at its main region, named after it, unless it has focused something', async () => {
  const { router } = open('/en/creation')
  expect(document.activeElement).toBe(document.body)
  const read: (string | null)[] = []
  const main = screen.getByRole('main')
  main.addEventListener('focus', () => read.push(main.getAttribute('aria-label')))
  await act(() => router.navigate('/en/community'))
  await act(() => router.navigate('/en/personal'))
  expect(read).toEqual(['Community · MIVO AI', 'Profile · MIVO AI'])
  expect(document.activeElement).toBe(main)
  screen.getByLabelText('draft').focus()
  await act(() => router.navigate('/en/community'))
  expect(document.activeElement).toBe(screen.getByLabelText('draft'))
})
