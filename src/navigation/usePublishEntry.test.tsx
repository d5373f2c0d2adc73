/*
 * Tests that publish carries its query along to the publish page for people who are signed in, and
 * turns guests away.
 */
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { renderAt } from '#/test/renderAt'
import { usePublishEntry } from './usePublishEntry'

/**
 * Set while Opener renders, so renderAt has to come before a call of publish.
 */
let publish: ReturnType<typeof usePublishEntry>
function Opener() {
  publish = usePublishEntry('en')
  return null
}

// A leading question mark is dropped and put back, so '?postId=7' does not turn into '??postId=7'.
test.each<[string | URLSearchParams | undefined, string]>([
  [undefined, ''],
  ['?postId=7', '?postId=7'],
  [new URLSearchParams({ url: 'a b&c' }), '?url=a+b%26c'],
])('%o goes along to the publish page', (query, search) => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const { router } = renderAt('/en/personal', <Opener />)
  expect(publish(query)).toBe(true)
  expect(router.state.location).toMatchObject({ pathname: '/en/publish', search })
})

test('guests stay where they are', () => {
  useUserStore.getState().clearAuth()
  const { router } = renderAt('/en/personal', <Opener />)
  expect(publish('postId=7')).toBe(false)
  expect(router.state.location.pathname).toBe('/en/personal')
})
