import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import PersonalSharePage from './PersonalSharePage'

const link = { inviteCode: 'NEO123', link: 'https://mivo.test/en/creation?inviteCode=NEO123' }
const stats = { totalInvited: 1025, totalAwarded: 1, pending: 2 }
const records = [
  { id: 1, invitee: { nickname: 'Trinity' }, inviterAwarded: true, status: '已注册' },
  { id: 2, inviteeID: 44, status: '已注册', createdAt: 'yesterday' },
  { id: 3, invitee: { username: 'tank' }, createdAt: '2026-03-07T00:05:00' },
]
const copyButtons = () => screen.getAllByRole<HTMLButtonElement>('button', { name: '复制' })

beforeEach(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))

test('shows what to hand on, and who has come', async () => {
  answer({
    // One backend wraps its answers, the other does not.
    'GET /invitations/me/link': () => json(link),
    'GET /invitations/me/stats': stats,
    // A friend who is gone altogether leaves a hole, which must not take the page along.
    'GET /invitations/me/list': [null, ...records],
  })
  renderAt('/en/personal/share', <PersonalSharePage />)
  await screen.findByText('NEO123')
  expect(screen.getByText((1025).toLocaleString())).toBeTruthy()
  expect(
    screen
      .getAllByRole('listitem')
      .slice(3)
      .map((row) => row.textContent),
  ).toEqual([
    'Trinity已获得奖励邀请时间：-已奖励',
    '用户 44已注册邀请时间：yesterday待奖励',
    'tank等待奖励邀请时间：2026/3/7 00:05:00待奖励',
  ])

  const writeText = vi.fn((_text: string) => Promise.resolve())
  vi.stubGlobal('navigator', { ...navigator, clipboard: { writeText } })
  await userEvent.click(copyButtons()[1]!)
  await screen.findByText('复制成功')
  expect(writeText).toHaveBeenCalledWith(link.link)
  writeText.mockRejectedValueOnce(new Error('refused'))
  await userEvent.click(copyButtons()[0]!)
  await screen.findByText('复制失败')
})

test('a list that fails leaves the figures; nobody else sees them after a sign-out', async () => {
  answer({
    'GET /invitations/me/link': ({ init }: { init: RequestInit }) =>
      new Headers(init.headers).has('Authorization') ? link : json(refusal(401, 'Sign in'), 401),
    'GET /invitations/me/stats': stats,
    'GET /invitations/me/list': () => json(refusal(500, 'Out of order'), 500),
  })
  renderAt('/en/personal/share', <PersonalSharePage />)
  await screen.findByText('NEO123')
  expect(screen.getByText('暂无邀请记录')).toBeTruthy()

  act(() => useUserStore.getState().clearAuth())
  await screen.findByText('暂无邀请记录')
  expect(screen.queryByText('NEO123')).toBeNull()
  expect(copyButtons().every(({ disabled }) => disabled)).toBe(true)
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
})
