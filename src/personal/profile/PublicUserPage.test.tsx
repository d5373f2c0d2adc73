import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { toggleFollow } from '#/data/users/followMarks'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import PublicUserPage from './PublicUserPage'

const ada = { id: 9, userID: 7, nickname: 'Ada', photoLikeCount: 3, videoLikeCount: 4 }
const found = { 'GET /user-profiles/7': ada, 'GET /posts': [] }
const open = (query = '?uid=7') => renderAt(`/en/personal/user${query}`, <PublicUserPage />)

test.each([
  ['?uid=', {}, 'Invalid user ID', false],
  ['?uid=7', { 'GET /user-profiles/7': null }, 'User not found', true],
  ['?uid=7', { 'GET /user-profiles/7': () => json(refusal(503, 'Busy'), 503) }, 'Busy', true],
])('%s without a person says why', async (query, routes, text, mayRetry) => {
  const backend = answer(routes)
  open(query)
  await screen.findByText(text)
  expect(screen.queryAllByRole('button', { name: 'Retry' })).toHaveLength(mayRetry ? 1 : 0)
  expect(backend).toHaveBeenCalledTimes(mayRetry ? 1 : 0)
})

test('guests see the figures, and are asked to sign in before they follow', async () => {
  const backend = answer(found)
  open()
  await userEvent.click(await screen.findByRole('button', { name: 'Follow' }))
  expect(useUIStore.getState()).toMatchObject({ isLoginModalOpen: true, loginModalMode: 'login' })
  expect(screen.getByRole('button', { name: '7 Likes' })).toHaveProperty('disabled', true)
  expect(screen.queryByText('Coins')).toBeNull()
  expect(backend).toHaveBeenCalledTimes(2)
})

test('a refused follow is taken back without a word', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  let refuse = () => {}
  answer({
    ...found,
    'POST /followers': () =>
      new Promise((resolve) => {
        refuse = () => resolve(json(refusal(409, 'No'), 409))
      }),
  })
  open()
  await userEvent.click(await screen.findByRole('button', { name: 'Follow' }))
  expect(screen.getByRole('button', { name: 'Saving...' }).getAttribute('aria-disabled')).toBe(
    'true',
  )
  refuse()
  await screen.findByRole('button', { name: 'Follow' })
  expect(screen.queryByText('No')).toBeNull()
})

test('a follow from before shows once it is accepted', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  let accept = () => {}
  answer({
    ...found,
    'POST /followers': () => new Promise((resolve) => (accept = () => resolve({}))),
  })
  const followed = toggleFollow('7', false)
  open()
  await screen.findByRole('button', { name: 'Saving...' })
  accept()
  await act(() => followed)
  expect(screen.getByRole('button', { name: 'Following' })).toBeTruthy()
})

test('the own public page has the coins and nobody to follow', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  useUserStore.getState().setCreditsBalance('120')
  answer(found)
  open()
  await screen.findByRole('button', { name: '120 Coins' })
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Follow' })).toBeNull())
})
