import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ShortVideoFeedPanel } from './ShortVideoFeedPanel'

const pictures = Array.from({ length: 10 }, (_, at) => ({
  id: at + 1,
  mediaFiles: [{ fileURL: `/${at}.webp` }],
}))

test('a feed that fails before its first clip is not called empty', async () => {
  let isDown = true
  answer({
    'GET /homepage/short-videos': ({ url }: { url: URL }) => {
      if (url.searchParams.get('page') === '1') return pictures
      return isDown ? json(refusal(503, 'Busy'), 503) : []
    },
  })
  renderAt('/en/short-video', <ShortVideoFeedPanel variant="tab" source="home" />)
  const retry = await screen.findByRole('button', { name: 'Retry' })
  expect(screen.getByText('Failed to load short videos')).toBeTruthy()

  isDown = false
  fireEvent.click(retry)
  expect(await screen.findByText('Check back soon for new content')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull()
})
