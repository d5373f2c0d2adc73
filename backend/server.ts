import { serve, type ServerType } from '@hono/node-server'
import { Hono, type MiddlewareHandler } from 'hono'
import type { AddressInfo } from 'node:net'
import { userByName } from './accounts'
import { api } from './api'
import type { Api } from './context'
import { keepTalking } from './chat/keepTalking'
import { listenForChat } from './chat/socket'
import { reportsIn } from './reports'
import { demo } from './seed/people'
import { seededRecords } from './seed/seed'
import { openSession } from './sessions'
import { clientFiles, mediaFiles } from './files/staticFiles'
import { TestControls } from './testControls'

export interface BackendOptions {
  /** 0 takes a free one. */
  port?: number
  host?: string
  /** The built client; without it only the service answers. */
  distDir?: string
  /** Writes down every call and obeys `fail` and `delay`. Never on a server that people use. */
  testControls?: boolean
  /** For measuring: feeds with 250 more clips and 250 more pictures, a works wall with 500 of each. */
  crowded?: boolean
  /** People write in one of the chat groups while somebody watches. Not for tests. */
  lively?: boolean
}

export async function startBackend({
  port = 0,
  host = '127.0.0.1',
  distDir,
  testControls = false,
  crowded = false,
  lively = false,
}: BackendOptions = {}) {
  let records = seededRecords({ crowded })
  const controls = new TestControls()

  const withRecords: MiddlewareHandler<Api> = async (c, next) => {
    records.clock.catchUp()
    c.set('records', records)
    c.set('me', null)
    await next()
  }
  const app = new Hono<Api>()
  app.use(withRecords)
  app.get('/public/health', (c) => c.json({ status: 'ok' }))
  if (testControls) app.use('/api/*', controls.watch)
  app.route('/api', api)
  app.route('/', mediaFiles)
  const unwatched = new Hono<Api>().use(withRecords).route('/api', api)
  const client = distDir === undefined ? null : clientFiles(distDir)
  if (client) app.get('*', (c) => client(c.req.raw))

  const server = await listen(app, port, host)
  const sockets = listenForChat(server, () => records)
  const hush = lively ? keepTalking(() => records) : () => {}
  const address = server.address() as AddressInfo
  const url = `http://${host === '0.0.0.0' || host === '::' ? 'localhost' : host}:${address.port}`

  return {
    url,
    port: address.port,
    /** Back to the seeds: every session, post and coin since then is gone. */
    reset() {
      controls.reset()
      sockets.cut()
      records = seededRecords({ crowded })
    },
    /** Moves the time of the service forward instead of waiting for it. */
    advance: (ms: number) => records.clock.advance(ms),
    fail: controls.fail.bind(controls),
    delay: controls.delay.bind(controls),
    received: controls.received.bind(controls),
    /** What the client told about its visitors: `reported('pageClick')`, or everything in its order. */
    reported: (name?: string) =>
      reportsIn(controls.received()).filter((report) => name === undefined || report.name === name),
    /** Every chat line breaks off, as in a tunnel. */
    cutLines: sockets.cut,
    /** A session without going through the form: what the sign-in answers. */
    async signIn(username: string = demo.username) {
      const user = userByName(records, username)
      if (!user) throw new Error(`Nobody is called ${username}`)
      const session = openSession(records, user)
      const answer = await unwatched.request(`${url}/api/users/me`, {
        headers: { authorization: `Bearer ${session.token}` },
      })
      const { data } = (await answer.json()) as { data: Record<string, unknown> & { id: string } }
      return { user: data, accessToken: session.token, sessionID: session.id }
    },
    async close() {
      controls.reset()
      hush()
      sockets.close()
      await new Promise((done) => {
        server.close(done)
        if ('closeAllConnections' in server) server.closeAllConnections()
      })
    },
  }
}

export type Backend = Awaited<ReturnType<typeof startBackend>>

function listen(app: Hono<Api>, port: number, hostname: string) {
  return new Promise<ServerType>((done, fail) => {
    const server = serve({ fetch: app.fetch, port, hostname }, () => done(server))
    server.once('error', fail)
  })
}
