import { defineConfig } from '@playwright/test'
import { browserOptions } from './scripts/findBrowser'

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  workers: 4,
  // A busy machine makes the browser wait; the report names every test that needed a second try.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  retries: 1,
  forbidOnly: Boolean(process.env.CI),
  // The report in figures is for `npm test`, which adds up all runners.
  reporter: process.env.PLAYWRIGHT_JSON_OUTPUT_NAME ? [['list'], ['json']] : 'list',
  use: {
    browserName: 'chromium',
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    launchOptions: {
      ...browserOptions(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'app', testIgnore: 'ads.spec.ts' },
    { name: 'build-ads', testMatch: 'buildAds.ts' },
    // As shipped, ads are off: these tests need a build of their own.
    { name: 'ads', testMatch: 'ads.spec.ts', dependencies: ['build-ads'] },
  ],
})
