import type { Page } from '@playwright/test'
import axe, { type AxeResults } from 'axe-core'
import { expect } from './test'

const standard = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa']

/** What stays as it is, by rule and markup. */
const settled: Record<string, RegExp> = {
  // The design gives the colour of tabs that are not chosen.
  'color-contrast': /^<button[^>]* role="tab" aria-selected="false"/,
  // Buttons with a picture or an icon: the count or the state beside it is no label.
  'label-content-name-mismatch':
    / aria-label="(Back|Home|Notifications|like|like comment|查看预览|segment-\d+|广告展示中)"/,
  // The faces above a topic overlap; the posts below lead to the same people.
  'target-size': /^<button[^>]* class="_author_\w+"><img/,
}

const run = (standard: string[]) =>
  (window as unknown as { axe: typeof axe }).axe.run(document, {
    runOnly: standard,
    resultTypes: ['violations'],
    // Would ask for every stylesheet once more, for a rule that is not among these.
    preload: false,
  })

async function faultsOf(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source)
  const { violations }: AxeResults = await page.evaluate(run, standard)
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes
        .filter(({ html }) => !settled[id]?.test(html))
        .map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
    )
}

/** Fails the test, at its end, if somebody would have serious trouble with what the page shows now. */
export async function expectAccessible(page: Page, what: string) {
  let faults = await faultsOf(page)
  if (faults.length) {
    // Something may just be opening.
    await page.waitForTimeout(1000)
    faults = await faultsOf(page)
  }
  expect.soft(faults, what).toEqual([])
}
