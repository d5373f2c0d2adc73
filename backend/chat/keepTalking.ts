import { randomOf } from '../random'
import type { Records } from '../records'
import { liveliest } from '../seed/groups'
import { smallTalk } from '../seed/smallTalk'
import { memberIds } from './membership'
import { say } from './rooms'

/** People write in the liveliest group as long as one of its members has the client open. */
export function keepTalking(current: () => Records) {
  const random = randomOf(Date.now())
  let lines: string[] = []
  let speakers: string[] = []
  const timer = setInterval(() => {
    const records = current()
    const group = records.chatGroups.get(liveliest)
    const ids = group ? memberIds(group) : []
    const watching = new Set([...records.chatLines].map(({ sight }) => sight.var.me?.id))
    const silent = ids.filter((id) => !watching.has(id))
    if (!group || silent.length === ids.length || silent.length === 0) return
    if (random.next() < 0.4) return
    if (lines.length === 0) {
      lines = [...random.pick(smallTalk('en'))]
      speakers = [random.pick(silent), random.pick(silent)]
    }
    speakers.reverse()
    const speaker = records.users.get(speakers[0]!)
    if (speaker) say(records, group, speaker, lines.shift()!)
  }, 5000)
  timer.unref()
  return () => clearInterval(timer)
}
