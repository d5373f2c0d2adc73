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
