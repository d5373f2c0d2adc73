import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { cors } from 'hono/cors'
import type { Api } from './context'
import { failure, Refusal } from './envelope'
import { ads } from './routes/ads'
import { attribution } from './routes/attribution'
import { audit } from './routes/audit'
import { auth } from './routes/auth'
import { categories } from './routes/categories'
import { chatGroups } from './routes/chatGroups'
import { chatMembers } from './routes/chatMembers'
import { chatMessages } from './routes/chatMessages'
import { checkIns } from './routes/checkIn'
import { coins } from './routes/coins'
import { competitions } from './routes/competitions'
import { core } from './routes/core'
import { creators } from './routes/creators'
import { feedback } from './routes/feedback'
import { files } from './routes/files'
import { followers } from './routes/followers'
import { gallery } from './routes/gallery'
import { generations } from './routes/generations'
import { homepage } from './routes/homepage'
import { invitations } from './routes/invitations'
import { notifications } from './routes/notifications'
import { payments } from './routes/payments'
import { posts } from './routes/posts'
import { settings } from './routes/settings'
import { shortDramas } from './routes/shortDramas'
import { socialSignIn } from './routes/socialSignIn'
import { tags } from './routes/tags'
import { tools } from './routes/tools'
import { tracking } from './routes/tracking'
import { users } from './routes/users'
import { tokenOf, userOfToken } from './sessions'

/** The REST service: one family of routes per file. */
export const api = new Hono<Api>()

api.use(cors({ origin: '*', exposeHeaders: ['Content-Disposition'] }))
api.use(compress())
api.use(async (c, next) => {
  c.set('me', userOfToken(c.var.records, tokenOf(c)))
  await next()
})

const families = [
  ads,
  attribution,
  audit,
  auth,
  categories,
  chatGroups,
  chatMembers,
  chatMessages,
  checkIns,
  coins,
  competitions,
  core,
  creators,
  feedback,
  files,
  followers,
  gallery,
  generations,
  homepage,
  invitations,
  notifications,
  payments,
  posts,
  settings,
  shortDramas,
  socialSignIn,
  tags,
  tools,
  tracking,
  users,
]
for (const family of families) api.route('/', family)

api.all('*', (c) => failure(c, new Refusal(404, `There is no ${c.req.method} ${c.req.path} here`)))
api.onError((error, c) => {
  if (error instanceof Refusal) return failure(c, error)
  console.error(error)
  return failure(c, new Refusal(500, 'Something went wrong on our side. Please try again.'))
})
