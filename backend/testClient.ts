import type { Backend } from './server'

interface Answer {
  status: number
  /** Whatever the route answers; a test says what it expects of it. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  data: any
  message: string | undefined
  code: number | undefined
  pagination: { page: number; has_next: boolean; total: number }
}

/** Calls the service the way the client does: `await call('POST', '/posts', {…})`. */
export function callerOf(backend: Backend, accessToken?: string) {
  return async (method: string, path: string, body?: unknown): Promise<Answer> => {
    const isForm = body instanceof FormData
    const answer = await fetch(`${backend.url}/api${path}`, {
      method,
      headers: {
        ...(accessToken && { authorization: `Bearer ${accessToken}` }),
        ...(!isForm && { 'content-type': 'application/json' }),
      },
      ...(body !== undefined && { body: isForm ? body : JSON.stringify(body) }),
    })
    const { data, error, meta } = await answer.json()
    return {
      status: answer.status,
      data,
      message: error?.message,
      code: error?.code,
      pagination: meta.pagination,
    }
  }
}

/** The same for somebody who is signed in: the demo account, unless another name is given. */
export const callerAs = async (backend: Backend, username?: string) =>
  callerOf(backend, (await backend.signIn(username)).accessToken)

export type Caller = ReturnType<typeof callerOf>

/** What a browser tells about its device and where its visitor came from. */
export const device = {
  androidVersion: '',
  cpuCores: '8',
  deviceModel: 'Pixel',
  dpr: '2.6',
  gpu: '',
  language: 'en',
  memory: '8',
  screenResolution: '390x844',
  timezone: 'UTC',
}
export const campaign = { utm_source: 'poster', utm_medium: '', utm_campaign: 'spring' }
