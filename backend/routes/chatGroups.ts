import { Hono } from 'hono'
import type { Api } from '../context'
import { list } from '../envelope'
import { signedIn } from '../request'

export const chatGroups = new Hono<Api>()

chatGroups.get('/chat-groups', (c) => {
  signedIn(c)
  return list(c, [], (row) => row)
})
