import { act, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useAdStore } from '#/data/ads/useAdStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import AdPage from './AdPage'

vi.hoisted(() => vi.stubEnv('VITE_ADS_DESKTOP', 'true'))

test('each ad of the page counts once, also one that stands in both of its lists', async () => {
  const seen: string[] = []
  answer({
    'POST /advertise/report': ({ body }: { body: { adId: string } }) => {
      seen.push(body.adId)
      return null
    },
  })
  const { applyAdConfig, setAdSlots } = useAdStore.getState()
  applyAdConfig({ splash: false })
  setAdSlots([
    { locationCode: 'appicon_9', ads: [{ adId: 'tea' }, { adId: 'ink' }] },
    { locationCode: 'app_recommend', ads: [{ adId: 'ink' }, { adId: 'map' }] },
  ])
  await act(async () => void renderAt('/en/ad-page', <AdPage />))
  expect(screen.getAllByRole('button')).toHaveLength(4)
  expect(seen).toEqual(['tea', 'ink', 'map'])
})
