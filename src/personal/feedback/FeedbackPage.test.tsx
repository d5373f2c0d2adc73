import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { pushUrlPathHistory } from '#/navigation/history/urlPathHistory'
import { answer, json, refusal } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import FeedbackPage from './FeedbackPage'

const here = '/personal/settings/feedback'
const detail = () => screen.getByLabelText<HTMLTextAreaElement>(/问题描述/)
const button = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name })
const tab = (name: string) => screen.getByRole('tab', { name })
const pictures = (count: number) =>
  Array.from(
    { length: count },
    (_, place) => new File(['x'], `${place}.png`, { type: 'image/png' }),
  )
const choose = (count: number) =>
  userEvent.upload(document.querySelector<HTMLInputElement>('input[type=file]')!, pictures(count))

const order = {
  version: 1,
  userId: '7',
  orderUUID: 'o-1',
  amount: '68',
  currency: 'CNY',
  createdAt: '2026-03-07T09:05:00',
  paymentMethod: 'card',
}

function open(routes: Parameters<typeof answer>[0] = {}, query = '') {
  const backend = answer({ 'GET /feedback': [], ...routes })
  renderAt(`/en${here}${query}`, <FeedbackPage />)
  return {
    sent: (method: string) =>
      backend.mock.calls.filter(([, init]) => (init?.method ?? 'GET') === method),
  }
}

beforeEach(() => {
  localStorage.clear()
  useUserStore.getState().setAuth({ id: 7, username: 'neo' }, 'token')
})

test('a report without a picture is sent when asked for twice, and then stands in the history', async () => {
  let report: Record<string, unknown> = {}
  pushUrlPathHistory(`/en${here}`, '?from=settings&token=secret')
  const { sent } = open({
    'POST /feedback': ({ body }: { body: typeof report }) => (report = body),
    'GET /feedback': () => [{ _id: 5, status: 'weighed', ...report }],
    'GET /feedback/5': () => ({ id: 5, ...report, urls: ['/a.png'] }),
  })
  expect(isDisabled(button('提交'))).toBe(true)
  fireEvent.change(detail(), { target: { value: ` ${'a'.repeat(600)}` } })
  expect(screen.getByText('500/500')).toBeTruthy()
  await userEvent.click(button('投诉'))
  await userEvent.click(button('提交'))
  await userEvent.click(await screen.findByRole('button', { name: '继续提交' }))
  await screen.findByText('提交成功')
  expect(report).toMatchObject({
    feedbackType: 'complaint',
    feedbackDetail: 'a'.repeat(499),
    urls: [],
    clientInfo: { accessChannel: 'web', platform: 'web', appVersion: '' },
  })
  expect(report.clientInfo).toMatchObject({ urlPathHistory: [{ path: `${here}?from=settings` }] })

  const card = await screen.findByRole('button', { name: /^Complaint\s*weighed/ })
  expect(sent('GET').map(([url]) => String(url))).toEqual(['/api/feedback?page=1&size=50'])
  await userEvent.click(card)
  const dialog = await screen.findByRole('dialog', { name: '投诉详情' })
  expect(await within(dialog).findByAltText('attachment-0')).toBeTruthy()
  await userEvent.click(tab('反馈与投诉'))
  expect(detail().value).toBe('')
})

test('of five pictures three are tried, and one that fails does not hold up the others', async () => {
  let tries = 0
  open({
    'POST /files/upload': () =>
      ++tries === 1
        ? json(refusal(413, 'Too large'), 413)
        : { url: `https://cdn.test/${tries}.png` },
  })
  await choose(5)
  await screen.findByText('Too large')
  await screen.findByText('附件 (2/3)')
  expect(tries).toBe(3)
  await userEvent.click(screen.getAllByRole('button', { name: 'x' })[0]!)
  expect(screen.getByAltText<HTMLImageElement>('attachment-0').src).toBe('https://cdn.test/3.png')
})

test('of a picture that is attached twice, one can be taken off', async () => {
  open({ 'POST /files/upload': { url: 'https://cdn.test/same.png' } })
  await choose(2)
  await screen.findByText('附件 (2/3)')
  await userEvent.click(screen.getAllByRole('button', { name: 'x' })[0]!)
  expect(screen.getByText('附件 (1/3)')).toBeTruthy()
})

test('while a report is being sent nothing can be added that would be wiped with it', async () => {
  let reply!: (report: object) => void
  open({
    'POST /files/upload': { url: 'https://cdn.test/1.png' },
    'POST /feedback': () => new Promise((resolve) => (reply = resolve)),
  })
  await choose(1)
  await screen.findByText('附件 (1/3)')
  await userEvent.type(detail(), 'Help')
  await userEvent.click(button('提交'))
  await waitFor(() => expect(reply).toBeDefined())
  await userEvent.type(detail(), ' me')
  await userEvent.click(button('投诉'))
  await userEvent.click(button('x'))
  expect(detail().value).toBe('Help')
  expect(button('投诉').getAttribute('aria-pressed')).toBe('false')
  expect(screen.getByText('附件 (1/3)')).toBeTruthy()
  expect(screen.getAllByRole('button', { name: /^上传图片/ }).every(isDisabled)).toBe(true)
  reply({})
  await screen.findByText('提交成功')
})

test('what fails keeps the form; a history that fails is not asked for again', async () => {
  const { sent } = open({
    'GET /feedback': () => json(refusal(500, ''), 500),
    'POST /feedback': () => json(refusal(409, 'Too many reports'), 409),
  })
  await userEvent.click(tab('历史记录'))
  await screen.findByText('Could not load history')
  await userEvent.click(tab('反馈与投诉'))
  await userEvent.click(tab('历史记录'))
  expect(screen.getByText('暂无历史记录')).toBeTruthy()
  expect(sent('GET')).toHaveLength(1)

  await userEvent.click(tab('反馈与投诉'))
  await userEvent.type(detail(), 'Help')
  await userEvent.click(button('提交'))
  await userEvent.click(await screen.findByRole('button', { name: '继续提交' }))
  await screen.findByText('Too many reports')
  expect(detail().value).toBe('Help')
})

test('guests may write, and sign in to send or to look back', async () => {
  useUserStore.getState().clearAuth()
  const { sent } = open()
  await userEvent.type(detail(), 'Help')
  for (const control of [button('提交'), tab('历史记录')]) {
    useUIStore.getState().hideLoginPromptDrawer()
    await userEvent.click(control)
    expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  }
  expect(detail().value).toBe('Help')
  expect(sent('POST')).toEqual([])
})

test('a payment without coins is described beforehand, but never over what somebody has written', async () => {
  localStorage.setItem('mivoai_recharge_pending_order_v1:7', JSON.stringify(order))
  const query = '?from=recharge&prefill=unpaid-order'
  open({}, query)
  await waitFor(() => expect(detail().value).toContain('Order ID: o-1\nPayment amount: ¥68\n'))
  expect(detail().value).toContain('Payment time: 2026-03-07 09:05\nPayment method: card\n')
  expect(button('投诉').getAttribute('aria-pressed')).toBe('true')
})

test('what somebody has written before signing in stays', async () => {
  localStorage.setItem('mivoai_recharge_pending_order_v1:7', JSON.stringify(order))
  useUserStore.getState().clearAuth()
  open({}, '?prefill=unpaid-order')
  await userEvent.type(detail(), 'Mine')
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  await userEvent.type(detail(), '!')
  expect(detail().value).toBe('Mine!')
})
