import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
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

test('a tap on a tab that comes late opens that one, not the one to come back to', async () => {
  let isDown = true
  answer({
    'GET /homepage/tabs': () =>
      isDown ? json(refusal(503, 'Busy'), 503) : ['latest', 'drama'].map(tab),
    'GET /homepage/short-videos': [clip(1)],
  })
  setDramaReturnTab('homepage-tab-1')
  const { router } = renderAt(
    '/en/short-video?tab=homepage-tab-1',
    <NavigationTransitionProvider locale="en">
      <ShortVideoTabs />
    </NavigationTransitionProvider>,
  )
  await screen.findByText('Clip 1')
  isDown = false
  fireEvent.click(await screen.findByRole('tab', { name: 'latest' }, { timeout: 3000 }))
  expect(router.state.location.search).toBe('?tab=homepage-tab-0')
})
