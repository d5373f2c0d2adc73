import type { Context } from 'hono'
import type { Records, User } from './records'

/** What every route finds on its request. */
export interface Api {
  Variables: {
    records: Records
    /** The signed-in user, or null for a guest. */
    me: User | null
  }
}

export type Call = Context<Api>

/** What a view needs to know of a call: whose eyes, which records, by which address. An open line has it too. */
export interface Sight {
  req: { url: string }
  var: Api['Variables']
}
