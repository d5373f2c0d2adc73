import { wait } from '#/core/wait'

const LONGEST_WAIT_MS = 30_000

/** How long to wait after so many failures in a row: a second, then twice as long each time. */
export const waitAfter = (failures: number) => Math.min(LONGEST_WAIT_MS, 500 * 2 ** failures)

/** Tries until it works out, later each time, for as long as it is wanted. */
export async function untilDone(attempt: () => Promise<boolean>, isWanted: () => boolean) {
  for (let failures = 1; isWanted() && !(await attempt()); failures++) {
    await wait(waitAfter(failures))
  }
}
