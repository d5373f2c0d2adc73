import { fireEvent, screen, within } from '@testing-library/react'
import { beforeAll, expect, test } from 'vitest'
import { failure } from '#/core/http/apiResponse'
import { confirm, getAppMessage, showFailure } from './feedback'

// Reading the control kit takes seconds here, and a moment in a browser.
beforeAll(() => import('./kit/showFeedbackHost'), 60_000)

test('the first toast is not lost while its holder loads', async () => {
  const early = getAppMessage()
  early.success('Saved')
  expect((await screen.findByRole('alert')).textContent).toContain('Saved')
  expect(getAppMessage()).not.toBe(early)
})

test('a failure is told in the words of the server, a cancelled call not at all', async () => {
  showFailure(failure(499, 'Request cancelled'), 'Could not like')
  showFailure(failure(409, 'Already liked'), 'Could not like')
  showFailure(failure(500, ''), 'Could not follow')
  expect(await screen.findByText('Already liked')).toBeTruthy()
  expect(await screen.findByText('Could not follow')).toBeTruthy()
  expect(screen.queryByText('Request cancelled')).toBeNull()
})

test('what fails three times for one reason is told once', async () => {
  for (let call = 0; call < 3; call += 1) getAppMessage().error('The line is down')
  expect(await screen.findAllByText('The line is down')).toHaveLength(1)
})

test.each([
  ['Delete', true],
  ['Keep', false],
])('%s answers the question with %s', async (button, expected) => {
  const content = `${button} it?`
  const answer = confirm({ title: 'Sure?', content, okText: 'Delete', cancelText: 'Keep' })
  const dialog = (await screen.findByText(content)).closest<HTMLElement>('[role=dialog]')!
  fireEvent.click(within(dialog).getByRole('button', { name: button }))
  expect(await answer).toBe(expected)
})
