import { afterAll, vi } from 'vitest'

// Toasts have a React root of their own, which may still load and draw when the last test has
// ended and the document is gone. React takes this function when it loads, so this file comes first.
const { setImmediate } = globalThis
let isOver = false
globalThis.setImmediate = ((task: () => void) =>
  setImmediate(() => isOver || task())) as typeof setImmediate

afterAll(async () => {
  await vi.dynamicImportSettled()
  isOver = true
})
