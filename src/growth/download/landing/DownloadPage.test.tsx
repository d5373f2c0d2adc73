/*
 * Renders the whole page under fake timers with a stubbed tracking script and stubbed answers, and
 * counts what reaches the script and the browser's address. Both designs are mounted in these
 * tests, as on the real page.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import DownloadPage from './DownloadPage'

test('a visit is reported once, also where the script that takes it comes late', async () => {
  vi.useFakeTimers()
  answer({ 'GET /apk/package': { downloadUrl: '/a.apk' } })
  renderAt('/en/download', <DownloadPage />)
  // For three seconds there is no script to take the report; it must wait and then arrive exactly
  // once.
  await vi.advanceTimersByTimeAsync(3000)
  const landingPageView = vi.fn()
  window.LandingSDK = { track: { landingPageView } }
  await vi.advanceTimersByTimeAsync(3000)
  expect(landingPageView.mock.calls).toEqual([[{ landing_page_id: 'download_landing_page' }]])
})

// The address for the other system is a number or an object instead of text, and must not spoil
// the good one.
test.each([
  ['Android', { downloadUrl: 'https://files.test/app', iosDownloadUrl: 42 }],
  ['iPhone', { downloadUrl: { url: 'a.apk' }, iosDownloadUrl: 'https://files.test/app' }],
])('one tap or two on %s load the app once, whatever the other address is', async (system, app) => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { userAgent: system })
  const leave = vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  const landingPageClick = vi.fn()
  window.LandingSDK = { track: { landingPageClick } }
  // Addresses are kept by campaign.
  window.history.replaceState(null, '', `?utm_source=${system}`)
  answer({ 'GET /apk/package': app, 'POST /apk/download-records': null })
  renderAt('/en/download', <DownloadPage />)
  await act(() => vi.advanceTimersByTimeAsync(100))
  const press = async () => {
    fireEvent.click(screen.getAllByRole('button', { name: 'Download App' })[0]!)
    await act(() => vi.advanceTimersByTimeAsync(200))
  }
  // The second press comes 200 ms after the first and must add neither a download nor a report.
  await press()
  await press()
  expect(leave.mock.calls).toEqual([['https://files.test/app']])
  expect(landingPageClick).toHaveBeenCalledTimes(1)
  // The same file can be downloaded again.
  await vi.advanceTimersByTimeAsync(5000)
  await press()
  expect(leave).toHaveBeenCalledTimes(2)
})
