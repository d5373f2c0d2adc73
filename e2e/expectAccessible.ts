import type { Page } from '@playwright/test'
import axe, { type AxeResults } from 'axe-core'
import { expect } from './test'

const standard = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa']

const run = (standard: string[]) =>
  (window as unknown as { axe: typeof axe }).axe.run(document, {
    runOnly: standard,
    resultTypes: ['violations'],
    // Asks for every stylesheet once more, for a rule that is not among these.
    preload: false,
  })

/** Fails the test, at its end, if somebody would have serious trouble with what the page shows now. */
export async function expectAccessible(page: Page, what: string) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source)
  const { violations }: AxeResults = await page.evaluate(run, standard)
  const faults = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ html, any }) => `${id}: ${html} ${any[0]?.message}`))
  expect.soft(faults, what).toEqual([])
}
