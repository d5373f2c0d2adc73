/*
 * Checks whole screens for accessibility, taking their addresses from the built pages in dist/en,
 * so a new page is covered without a change here. The build must exist before the tests are even
 * collected, because the folder is read while this module loads.
 */
import { readdirSync } from 'node:fs'
import { dirname } from 'node:path'
import { expectAccessible } from './expectAccessible'
import { test } from './test'

test.use({ contextOptions: { reducedMotion: 'reduce' } })

/** What an address needs to have something to show. */
const queries: Record<string, string> = {
  'community/topic': '?topicId=701',
  'creation/ai-short-drama/create': '?id=d101',
  'creation/tools/ai-tool': '?id=1900000000000000001',
  'personal/user': '?uid=1010',
  'personal/user/following': '?uid=1010',
}

const addresses = readdirSync('dist/en', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('index.html'))
  .map((file) => dirname(file))
/**
 * 'personal/user' belongs to 'personal', while 'personal' itself has no slash and goes to 'main',
 * as does '.', the folder of the start page.
 */
const sectionOf = (address: string) => (address.includes('/') ? address.split('/')[0]! : 'main')

for (const section of new Set(addresses.map(sectionOf))) {
  test(`everybody can use the ${section} screens`, async ({ page, signIn }) => {
    // One test visits all addresses of its section, which takes longer than the usual limit allows
    // for; slow() triples it.
    test.slow()
    await signIn()
    for (const address of addresses.filter((one) => sectionOf(one) === section)) {
      await page.goto(`/en/${address}${queries[address] ?? ''}`)
      await page.waitForLoadState('networkidle')
      await expectAccessible(page, address)
    }
  })
}

// No sign-in here, unlike above, and both a phone's width and a desktop's.
test('guests and people with wide screens can use the main screens too', async ({ page }) => {
  test.slow()
  for (const width of [390, 1280]) {
    await page.setViewportSize({ width, height: 800 })
    for (const address of ['creation', 'community', 'works-wall', 'personal', 'publish']) {
      await page.goto(`/en/${address}`)
      await page.waitForLoadState('networkidle')
      await expectAccessible(page, `${address}, ${width} px wide`)
    }
  }
})
