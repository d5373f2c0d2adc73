import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { setDramaReturnTab } from '#/short-video/drama/dramaPlace'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ShortVideoTabs } from './ShortVideoTabs'

const clip = (id: number) => ({
  id,
  caption: `Clip ${id}`,
  author: { id: 8 },
  mediaFiles: [{ fileURL: `/${id}.mp4`, mimeType: 'video/mp4' }],
})
const tab = (name: string) => ({
  url: `/api/homepage/${name}-videos`,
  tabRole: name,
  displayName: { en: name },
})

const open = (path: string) =>
  renderAt(
    path,
    <NavigationTransitionProvider locale="en">
      <ShortVideoTabs />
    </NavigationTransitionProvider>,
  )

test('a tap on a tab that comes late opens that one, not the one to come back to', async () => {
  let isDown = true
  answer({
    'GET /homepage/tabs': () =>
      isDown ? json(refusal(503, 'Busy'), 503) : ['latest', 'drama'].map(tab),
    'GET /homepage/short-videos': [clip(1)],
  })
  setDramaReturnTab('homepage-tab-1')
  const { router } = open('/en/short-video?tab=homepage-tab-1')
  await screen.findByText('Clip 1')
  isDown = false
  fireEvent.click(await screen.findByRole('tab', { name: 'latest' }, { timeout: 3000 }))
  expect(router.state.location.search).toBe('?tab=homepage-tab-0')
})

test('who watches the people they follow goes on when the tabs come late', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  let isDown = true
  const backend = answer({
    'GET /homepage/tabs': () =>
      isDown ? json(refusal(503, 'Busy'), 503) : ['latest', 'following'].map(tab),
    'GET /homepage/short-videos': [clip(1)],
    'GET /homepage/following-videos': [clip(2)],
    'POST /followers': null,
  })
  open('/en/short-video')
  fireEvent.click(await screen.findByRole('button', { name: 'Follow' }))
  fireEvent.click(await screen.findByRole('tab', { name: 'Following' }))
  await screen.findByText('Clip 2')
  isDown = false
  await screen.findByRole('tab', { name: 'latest' }, { timeout: 3000 })
  const read = backend.mock.calls.filter(([url]) => String(url).includes('following-videos'))
  expect(read).toHaveLength(1)
})
