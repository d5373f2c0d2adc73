import type { Sight } from '../context'
import type { Records } from '../records'
import { userOfToken } from '../sessions'

/** An open line to one page of one person. */
export interface ChatLine {
  token: string
  /** As that person sees things, by the address that page reached us at. */
  sight: Sight
  send: (text: string) => void
  close: () => void
}

/** Sends a frame to every open page of these people, written for each of them. */
export function push(
  records: Records,
  userIds: Iterable<string>,
  type: string,
  data: (sight: Sight) => unknown,
) {
  const wanted = new Set(userIds)
  for (const line of records.chatLines) {
    const me = userOfToken(records, line.token)
    if (!me) line.close()
    else if (wanted.has(me.id)) line.send(JSON.stringify({ type, data: data(line.sight) }))
  }
}
