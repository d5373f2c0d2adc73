import { beforeEach, expect, test, vi } from 'vitest'
import { prefetchNextScreens } from './prefetchNextScreens'
import { setScreenPrefetch } from './screenPrefetch'

const fetched = vi.fn()
beforeEach(() => {
  vi.useFakeTimers()
  fetched.mockClear()
  setScreenPrefetch(fetched)
})

test('what a main screen leads to is fetched once it is quiet, the likeliest first', () => {
  prefetchNextScreens('jp', '/jp/creation')
  expect(fetched).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(fetched.mock.calls[0]).toEqual(['/jp/creation/tools/ai-tool'])
})

test('nothing is fetched for who has left already or pays for each byte', () => {
  prefetchNextScreens('en', '/en/creation')?.()
  vi.stubGlobal('navigator', { connection: { saveData: true } })
  prefetchNextScreens('en', '/en/creation')
  vi.runAllTimers()
  expect(fetched).not.toHaveBeenCalled()
})
