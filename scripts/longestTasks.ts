import type { Page } from '@playwright/test'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  /** Microseconds that the thread has computed. */
  tdur?: number
  args: { name?: string }
}

/**
 * The tasks of the page's main thread while something goes on, the longest first, in ms. Only what
 * they compute counts, not the time in which they wait for a busy machine.
 */
export async function longestTasks(page: Page, run: () => Promise<void>): Promise<number[]> {
  const browser = page.context().browser()!
  await browser.startTracing(page, {
    categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline'],
  })
  await run()
  const trace = (await browser.stopTracing()).toString()
  const { traceEvents } = JSON.parse(trace) as { traceEvents: TraceEvent[] }
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`
  // The page is what hears the finger; its browser has other threads of that name.
  const main = traceEvents.find(({ name }) => name === 'EventDispatch')
  return traceEvents
    .filter((event) => event.name === 'RunTask' && main && threadOf(event) === threadOf(main))
    .map(({ tdur = 0 }) => tdur / 1000)
    .sort((a, b) => b - a)
}
