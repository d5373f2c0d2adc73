import { Hono } from 'hono'
import type { Api } from '../context'
import { ok } from '../envelope'
import { bodyOf, textOf } from '../request'

/** What the client asks before anybody has done anything. */
export const core = new Hono<Api>()

core.get('/activities/status', (c) => ok(c, { sign_in: true, invitation: true }))

core.get('/domain-routing/domain-pool', (c) => {
  const origin = new URL(c.req.url).origin
  return ok(c, { is_mainland: false, domestic: [origin], overseas: [origin] })
})
core.get('/domain-routing/best-domain', (c) => ok(c, { domain: new URL(c.req.url).origin }))
core.post('/domain-routing/unreachable-report', (c) => ok(c))

const newestVersion = { latestVersionCode: 100, latestVersion: '1.0.0' }

core.post('/apk/update', async (c) => {
  const installed = Number(textOf((await bodyOf(c)).currentVersionCode))
  return ok(c, {
    ...newestVersion,
    hasUpdate: installed > 0 && installed < newestVersion.latestVersionCode,
    forceUpdate: false,
    updateUrl: `${new URL(c.req.url).origin}/en/download`,
    title: 'A new version is ready',
    content: 'Faster feeds, new AI tools and a calmer player.',
  })
})

core.get('/apk/package', (c) => {
  const page = `${new URL(c.req.url).origin}/en/download`
  return ok(c, { downloadUrl: page, iosDownloadUrl: page })
})
