import { afterAll, vi } from 'vitest'

/** Outlives the file: the next one of this thread may go on with the same React. */
const shared = globalThis as typeof globalThis & { testsOfFile?: { areOver: boolean } }

// What is still loading or drawing when the last test has ended would miss the document. React takes
// this function when it loads, so this file comes first.
if (!shared.testsOfFile) {
  const { setImmediate } = globalThis
  const tests = (shared.testsOfFile = { areOver: false })
  globalThis.setImmediate = ((task: () => void) =>
    setImmediate(() => tests.areOver || task())) as typeof setImmediate
}
const tests = shared.testsOfFile
tests.areOver = false

afterAll(async () => {
  await vi.dynamicImportSettled()
  tests.areOver = true
})
