import { test } from '@playwright/test'
import { execFileSync } from 'node:child_process'

/** No test, but how Playwright lets other tests wait for something. */
test('build the copy with ads', () => {
  test.setTimeout(5 * 60_000)
  execFileSync('node_modules/.bin/tsx', ['scripts/freshBuild.ts', 'build/ads'])
})
