import { act, fireEvent, screen, within } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { failure } from '#/core/http/apiResponse'
import { post } from '#/core/http/http'
import { answer, json, refusal } from '#/test/answer'
import { confirm, showFailure, toast } from './feedback'

afterEach(() => document.querySelectorAll('[role=alert]').forEach((shown) => shown.remove()))

test('a failure is told in the words of the server, a cancelled call not at all', () => {
  showFailure(failure(499, 'Request cancelled'), 'Could not like')
  showFailure(failure(409, 'Already liked'), 'Could not like')
  showFailure(failure(500, ''), 'Could not follow')
  const shown = screen.getAllByRole('alert').map(({ textContent }) => textContent)
  expect(shown).toEqual(['Already liked', 'Could not follow'])
})

test('a message that is no text is told in words of our own', async () => {
  answer({ 'POST /likes': () => json(refusal(400, { why: 'No' } as never), 400) })
  showFailure(await post('/likes'), 'Could not like')
  expect(screen.getByRole('alert').textContent).toBe('Could not like')
})

test('what fails three times for one reason is told once, for three seconds after the last', () => {
  vi.useFakeTimers()
  for (let call = 0; call < 3; call += 1) {
    toast.error('The line is down')
    vi.advanceTimersByTime(2000)
  }
  expect(screen.getAllByText('The line is down')).toHaveLength(1)
  vi.advanceTimersByTime(1000)
  expect(screen.queryByText('The line is down')).toBeNull()
})

test.each([
  ['Delete', true],
  ['Keep', false],
])('%s answers the question with %s', async (button, expected) => {
  const content = `${button} it?`
  const agreed = confirm({ title: 'Sure?', content, okText: 'Delete', cancelText: 'Keep' })
  const dialog = (await screen.findByText(content)).closest<HTMLElement>('[role=dialog]')!
  fireEvent.click(within(dialog).getByRole('button', { name: button }))
  expect(await agreed).toBe(expected)
})

test('a question goes with its page, while news stays to be read', async () => {
  history.pushState(null, '', '/en/creation')
  history.pushState(null, '', '/en/groups/5')
  history.pushState(null, '', '/en/groups/5?tab=members')
  const agreed = confirm({ title: 'Leave the group?', okText: 'Leave', cancelText: 'Stay' })
  void confirm({ title: 'Earned 3 coins', okText: 'Got it' })
  await screen.findByText('Leave the group?')
  await screen.findByText('Earned 3 coins')
  const stepBack = () =>
    new Promise((done) => {
      addEventListener('popstate', done, { once: true })
      history.back()
    })
  await stepBack()
  expect(screen.getByText('Leave the group?')).toBeTruthy()
  await stepBack()
  expect(await agreed).toBe(false)
  expect(screen.queryByText('Leave the group?')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: 'Got it' }))
})

const question = { title: 'Delete the post?', okText: 'Delete', cancelText: 'Keep' }
const go = (path: string) => act(async () => history.pushState(null, '', path))

test('a double tap asks once', async () => {
  const answers = [confirm(question), confirm(question)]
  fireEvent.click(await screen.findByRole('button', { name: 'Delete' }))
  expect(await Promise.all(answers)).toEqual([true, false])
  const next = confirm(question)
  fireEvent.click(await screen.findByRole('button', { name: 'Keep' }))
  expect(await next).toBe(false)
})

test('a question that comes too late for its page is not asked', async () => {
  await go('/en/posts/1')
  const agreed = confirm(question)
  await go('/en/posts/2')
  expect(await agreed).toBe(false)
})

test('a question whose answer is on the way does not wait on the next page', async () => {
  let finish = (_isDone: boolean) => {}
  const action = () => new Promise<boolean>((resolve) => (finish = resolve))
  for (const isDone of [true, false]) {
    await go('/en/posts/1')
    const agreed = confirm({ ...question, action })
    fireEvent.click(await screen.findByRole('button', { name: 'Delete' }))
    await go('/en/posts/2')
    expect(screen.queryByRole('dialog')).toBeNull()
    finish(isDone)
    expect(await agreed).toBe(isDone)
  }
})
