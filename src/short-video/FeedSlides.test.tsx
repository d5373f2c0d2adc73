import { screen } from '@testing-library/react'
import { test } from 'vitest'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ShortVideoFeedPanel } from './ShortVideoFeedPanel'

const post = (id: number, file: string) => ({
  id,
  caption: `Post ${id}`,
  mediaFiles: [{ fileURL: `/${id}.${file}` }],
})
const pictures = Array.from({ length: 9 }, (_, at) => post(10 + at, 'webp'))

test('a feed whose first page holds no clip but the opened one goes on by itself', async () => {
  answer({
    'GET /posts': ({ url }: { url: URL }) =>
      url.searchParams.get('page') === '1' ? [post(1, 'mp4'), ...pictures] : [post(2, 'mp4')],
  })
  renderAt(
    '/en/media-viewer',
    <ShortVideoFeedPanel
      variant="viewer"
      source="user-public-works"
      worksOwnerUserId="7"
      startId="1"
    />,
  )
  await screen.findByText('Post 1')
  await screen.findByText('Post 2')
})
