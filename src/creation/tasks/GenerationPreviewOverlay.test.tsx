import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer } from '#/test/answer'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import GenerationPreviewOverlay from './GenerationPreviewOverlay'

const picture = (name: string) => `https://cdn.test/${name}`

function open(record: unknown, seedData?: { resultUrls: string[]; toolId?: number }) {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  answer({ 'GET /ai-generations/7': record })
  const onClose = vi.fn()
  const props = { open: true, taskId: '7', locale: 'en', seedData, onClose }
  return { onClose, ...renderAt('/en/creation/tasks', <GenerationPreviewOverlay {...props} />) }
}
const shown = () => screen.getByAltText('preview media').getAttribute('src')

test('what the list knows shows at once, the rest joins it', async () => {
  const { router, onClose } = open(
    {
      toolId: 3,
      tool_id: '3',
      resultFiles: ['a.png', 'b.png', 'c.mp4'].map((name) => ({ url: picture(name) })),
    },
    { resultUrls: [picture('a.png')] },
  )
  expect(shown()).toBe(picture('a.png'))
  expect(await screen.findByText('1 / 3')).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: 'Previous media' }))
  expect(document.querySelector('video')?.src).toBe(picture('c.mp4'))
  fireEvent.click(screen.getByRole('button', { name: 'Next media' }))
  fireEvent.click(screen.getByRole('button', { name: 'Next media' }))
  expect(shown()).toBe(picture('b.png'))

  fireEvent.keyDown(window, { key: 'Escape' })
  expect(onClose).toHaveBeenCalledOnce()
  fireEvent.click(screen.getByRole('button', { name: 'Publish' }))
  const { pathname, search } = router.state.location
  expect(pathname).toBe('/en/publish')
  expect(Object.fromEntries(new URLSearchParams(search))).toEqual({
    url: picture('b.png'),
    type: 'image',
    generationId: '7',
    toolId: '3',
  })
})

test.each([
  ['has not come yet', new Promise(() => {})],
  ['says less than the list', {}],
])('a result is published with its tool although the record %s', async (_, record) => {
  const { router } = open(record, { resultUrls: [picture('a.png')], toolId: 3 })
  await act(async () => {})
  fireEvent.click(screen.getByRole('button', { name: 'Publish' }))
  expect(new URLSearchParams(router.state.location.search).get('toolId')).toBe('3')
})

test.each([
  ['a story has nothing to save', { result: 'Once\nupon a time' }, []],
  ['a sound is not published', { resultUrls: [picture('a.mp3')] }, ['Download']],
])('%s', async (_, record, buttons) => {
  open(record)
  await waitFor(() => expect(screen.queryByText('Loading...')).toBeNull())
  const names = screen.getAllByRole('button').map((button) => button.textContent)
  expect(names.filter(Boolean)).toEqual(buttons)
})

test('a job without results says so', async () => {
  open({})
  expect(await screen.findByText('No media to preview')).toBeTruthy()
  for (const name of ['Download', 'Publish']) {
    expect(isDisabled(screen.getByRole('button', { name }))).toBe(true)
  }
})
