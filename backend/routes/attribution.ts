import { Hono } from 'hono'
import type { Api } from '../context'
import { iso, list, ok } from '../envelope'
import { bodyOf, textOf } from '../request'

/** Where visitors come from, and the figures of the whole place. */
export const attribution = new Hono<Api>()

const deviceFields = [
  'androidVersion',
  'cpuCores',
  'deviceModel',
  'dpr',
  'gpu',
  'language',
  'memory',
  'screenResolution',
  'timezone',
]
const sources = ['utm_source', 'utm_medium', 'utm_campaign']

const fingerprint = (body: Record<string, unknown>) =>
  deviceFields.map((field) => textOf(body[field])).join('|')

attribution.post('/stats/click/report', async (c) => {
  const body = await bodyOf(c)
  const address = textOf(body.access_url)
  const inviteCode = URL.canParse(address) && new URL(address).searchParams.get('inviteCode')
  if (inviteCode && !c.var.me) c.var.records.invitedGuests.set(fingerprint(body), inviteCode)
  return ok(c)
})

attribution.post('/apk/download-records', async (c) => {
  const body = await bodyOf(c)
  const source = Object.fromEntries(
    sources.filter((key) => body[key]).map((key) => [key, textOf(body[key])]),
  )
  c.var.records.downloads.set(fingerprint(body), source)
  return ok(c)
})

attribution.post('/apk/attribution', async (c) => {
  const source = c.var.records.downloads.get(fingerprint(await bodyOf(c)))
  return ok(c, source ? { found: true, ...source } : { found: false })
})

attribution.get('/stats/platform', (c) => {
  const { clock, posts, comments, generations } = c.var.records
  const day = 86_400_000
  // The seeds are a small window on a busy place, hence the factors.
  const figures = (daysAgo: number) => {
    const isThen = (at: number) => Math.floor((clock.now() - at) / day) === daysAgo
    const from = <Row extends { createdAt: number }>(rows: Map<string, Row>) =>
      [...rows.values()].filter(({ createdAt }) => isThen(createdAt)).length
    const pressed = (kind: 'likes' | 'favorites') =>
      [...posts.values()].flatMap((post) => [...post[kind].by.values()].filter(isThen)).length
    return {
      posts_count: from(posts) * 41 + 230,
      likes_count: from(posts) * 310 + pressed('likes') + 6900,
      favorites_count: from(posts) * 60 + pressed('favorites') + 1420,
      comments_count: from(comments) * 9 + 1310,
      generation_count: from(generations) * 173 + 2600,
    }
  }
  return ok(c, { today: figures(0), yesterday: figures(1) })
})

attribution.get('/ad/sdk-config', (c) =>
  ok(c, { dc: { data: 'b3BhcXVlLWNvbmZpZ3VyYXRpb24', updatedAt: iso(c.var.records.clock.start) } }),
)
attribution.get('/advertise/list', (c) => list(c, [], (row) => row))
attribution.post('/advertise/report', (c) => ok(c))
