import { firstScreenLoaded } from './firstScreenLoaded'
import { whenIdle } from './whenIdle'

let queue: Promise<unknown> | undefined

/** For code fetched ahead of the tap: one piece after another, and never beside something urgent. */
export function whenQuiet(fetch: () => Promise<unknown>) {
  queue = (queue ?? firstScreenLoaded())
    .then(() => new Promise<void>((idle) => void whenIdle(idle, 2500, 320)))
    .then(fetch)
    .catch(() => {})
}
