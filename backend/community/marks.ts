import type { Call } from '../context'
import { ok } from '../envelope'
import { countOf, type Tally } from '../records'
import { signedIn } from '../request'

/** Sets or takes back the signed-in user's like, favourite or view; twice is the same as once. */
export function mark(c: Call, marks: Tally, wanted: boolean) {
  const me = signedIn(c)
  const had = marks.by.has(me.id)
  if (wanted && !had) marks.by.set(me.id, c.var.records.clock.now())
  if (!wanted) marks.by.delete(me.id)
  return { changed: had !== wanted, answer: () => ok(c, { count: countOf(marks) }) }
}
