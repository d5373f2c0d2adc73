import type { MiddlewareHandler } from 'hono'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { Api } from './context'
import { failure, Refusal } from './envelope'

/** A call as it arrived. Of an authorization only the kind is kept, never the token. */
export interface Received {
  method: string
  path: string
  query: Record<string, string>
  body: unknown
  headers: Record<string, string>
  at: number
  /** Of the answer; 0 until there is one. */
  status: number
}

interface Order {
  matches: (method: string, path: string) => boolean
  times: number
  delayMs?: number
  refusal?: Refusal
}

/** "POST /posts/:id/like": a part that begins with ":" and "*" stand for any one segment. */
function matcher(route: string): Order['matches'] {
  const [method = '', pattern = ''] = route.trim().split(/\s+/)
  const parts = pattern.split('/')
  return (askedMethod, path) => {
    const asked = path.split('/')
    return (
      (method === '*' || method.toUpperCase() === askedMethod) &&
      asked.length === parts.length &&
      parts.every((part, place) => part === '*' || part.startsWith(':') || part === asked[place])
    )
  }
}

/** What a test can ask of the next answers, and what it can learn about the calls so far. */
export class TestControls {
  private orders: Order[] = []
  private log: Received[] = []
  private release = new AbortController()

  /** The next answers of this route fail; `times` of them, or all until the reset. */
  fail(
    route: string,
    status: number,
    message = 'Something went wrong',
    { code, times = Infinity }: { code?: number; times?: number } = {},
  ) {
    const refusal = new Refusal(status as ContentfulStatusCode, message, code)
    this.orders.push({ matches: matcher(route), times, refusal })
  }

  /** The next answers of this route come late; the reset lets them go. */
  delay(route: string, delayMs: number, times = Infinity) {
    this.orders.push({ matches: matcher(route), times, delayMs })
  }

  received(route?: string): Received[] {
    const matches = route === undefined ? () => true : matcher(route)
    return this.log.filter((call) => matches(call.method, call.path))
  }

  reset() {
    this.orders = []
    this.log = []
    this.release.abort()
    this.release = new AbortController()
  }

  /** Stands before the routes of the service. */
  readonly watch: MiddlewareHandler<Api> = async (c, next) => {
    const path = decodeURI(new URL(c.req.url).pathname).replace(/^\/api/, '')
    const { authorization, ...headers } = c.req.header()
    const call: Received = {
      method: c.req.method,
      path,
      query: c.req.query(),
      body: await bodyFor(c.req.raw.clone()),
      headers: { ...headers, ...(authorization && { authorization: 'Bearer …' }) },
      at: Date.now(),
      status: 0,
    }
    this.log.push(call)
    const due = this.orders.filter((order) => order.times > 0 && order.matches(c.req.method, path))
    for (const order of due) order.times -= 1
    for (const { delayMs } of due) {
      if (delayMs !== undefined) await pause(delayMs, this.release.signal)
    }
    const refusal = due.find((order) => order.refusal)?.refusal
    if (refusal) {
      call.status = refusal.status
      return failure(c, refusal)
    }
    await next()
    call.status = c.res.status
  }
}

async function bodyFor(request: Request): Promise<unknown> {
  const type = request.headers.get('content-type') ?? ''
  if (!request.body) return null
  if (type.startsWith('multipart/')) {
    const form = await request.formData().catch(() => new FormData())
    return Object.fromEntries(
      [...form].map(([key, value]) => [
        key,
        typeof value === 'string'
          ? value
          : { name: value.name, type: value.type, size: value.size },
      ]),
    )
  }
  const text = await request.text()
  try {
    return JSON.parse(text) as unknown
  } catch {
    return text || null
  }
}

function pause(ms: number, released: AbortSignal) {
  return new Promise<void>((done) => {
    const timer = setTimeout(done, ms)
    released.addEventListener('abort', () => {
      clearTimeout(timer)
      done()
    })
  })
}
