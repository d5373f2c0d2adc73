import { isRecord } from '#/core/isRecord'

/**
 * The router calls the first entry of every page load "default". With a name of its own it is told from
 * the others, and known again after a reload. To be called before there is a router.
 */
export function nameFirstEntry() {
  const state: unknown = window.history.state
  if (isRecord(state) && state.key) return
  const key = Math.random().toString(36).slice(2, 10)
  window.history.replaceState({ ...(isRecord(state) && state), key }, '')
}
