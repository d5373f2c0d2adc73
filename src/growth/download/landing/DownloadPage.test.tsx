import { expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import DownloadPage from './DownloadPage'

test('a visit is reported once, also where the script that takes it comes late', async () => {
  vi.useFakeTimers()
  answer({ 'GET /apk/package': { downloadUrl: '/a.apk' } })
  renderAt('/en/download', <DownloadPage />)
  await vi.advanceTimersByTimeAsync(3000)
  const landingPageView = vi.fn()
  window.LandingSDK = { track: { landingPageView } }
  await vi.advanceTimersByTimeAsync(3000)
  expect(landingPageView.mock.calls).toEqual([[{ landing_page_id: 'download_landing_page' }]])
})
