import { readFileSync } from 'node:fs'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { json } from './answer'

/** The files that are served as they are, run as a page runs them. */
const read = (file: string) => readFileSync(`public/${file}`, 'utf8')
const run = (script: string) => new Function(script)()

const root = document.documentElement

describe('the critical head script', () => {
  const start = (path: string) => {
    window.history.replaceState(null, '', path)
    run(read('scripts/critical-head.js'))
  }
  afterEach(() => {
    root.removeAttribute('class')
    root.removeAttribute('style')
  })

  test.each([
    ['/en/creation', null, true],
    ['/en/creation', '1', false],
    ['/en/creation', 'true', true],
    ['/en/download', null, false],
  ])('on %s with the mark %s shows the welcome overlay: %s', (path, mark, shown) => {
    if (mark) localStorage.setItem('mivo:welcome-shown', mark)
    start(path)
    expect(root.classList.contains('mivo-welcome-show')).toBe(shown)
  })

  test('a browser that refuses storage shows it, but never on a download page', () => {
    const refuse = () => {
      throw new DOMException('Denied', 'SecurityError')
    }
    vi.stubGlobal('localStorage', { getItem: refuse, clear: () => {} })
    start('/en/download')
    expect(root.className).toBe('')
    start('/en')
    expect(root.className).toBe('mivo-welcome-show')
  })

  test('a page that is whole forgets earlier starts, one in pieces does not', () => {
    vi.useFakeTimers()
    const pause = () => sessionStorage.getItem('mivo:start-pause')
    sessionStorage.setItem('mivo:start-pause', '1000')
    start('/en')
    window.dispatchEvent(new Event('load'))
    expect(pause()).toBeNull()

    const script = document.body.appendChild(document.createElement('script'))
    script.type = 'module'
    script.dispatchEvent(new Event('error'))
    window.dispatchEvent(new Event('load'))
    expect(pause()).not.toBeNull()
    vi.clearAllTimers()
  })

  test('the viewport height follows every resize, from the best source there is', () => {
    const visual = Object.assign(new EventTarget(), { height: 700.5, scale: 1 })
    vi.stubGlobal('visualViewport', visual)
    const height = () => root.style.getPropertyValue('--initial-vh')
    start('/en')
    expect(height()).toBe('700.5px')
    visual.height = 400
    visual.dispatchEvent(new Event('resize'))
    expect(height()).toBe('400px')
    // Enlarged by two fingers, the window is as high as before.
    Object.assign(visual, { height: 160, scale: 2.5000007 })
    visual.dispatchEvent(new Event('resize'))
    expect(height()).toBe('400px')
    visual.height = 0
    vi.stubGlobal('innerHeight', 640)
    window.dispatchEvent(new Event('resize'))
    expect(height()).toBe('640px')
    vi.stubGlobal('innerHeight', 0)
    vi.spyOn(root, 'clientHeight', 'get').mockReturnValue(320)
    window.dispatchEvent(new Event('resize'))
    expect(height()).toBe('320px')
  })
})

describe('the best-line page', () => {
  const page = new DOMParser().parseFromString(read('html/index.html'), 'text/html')
  const script = page.querySelector('script')!.textContent
  const replace = vi.fn()

  beforeEach(() => {
    replace.mockReset()
    vi.stubGlobal('location', { replace })
    document.body.innerHTML = page.body.innerHTML
  })

  const open = async (reply: () => Response | Promise<Response>) => {
    const fetched = vi.fn(async () => reply())
    vi.stubGlobal('fetch', fetched)
    run(script)
    const error = document.getElementById('error')!
    await vi.waitFor(() => expect(replace.mock.calls.length > 0 || !error.hidden).toBe(true))
    expect(fetched.mock.calls).toEqual([['/api/domain-routing/best-domain']])
    expect(document.getElementById('spinner')!.hidden).toBe(!error.hidden)
    return error
  }

  test.each([
    ['a.example', 'https://a.example'],
    ['HTTP://a.example/x', 'HTTP://a.example/x'],
    ['javascript:alert(1)', 'https://javascript:alert(1)'],
  ])('the answer %s leads to %s', async (domain, target) => {
    await open(() => json({ success: true, data: { domain } }))
    expect(replace.mock.calls).toEqual([[target]])
  })

  test.each([
    ['HTTP 500', () => json({}, 500)],
    ['<b>No</b>', () => json({ success: false, error: { message: '<b>No</b>' } })],
    ['Closed', () => json({ success: false, message: 'Closed' })],
    ['未获取到有效域名', () => json({ success: true, data: { domain: '' } })],
    ['未获取到有效域名', () => json(null)],
    ['未获取到有效域名', () => new Response('<html>')],
    ['网络异常，请稍后重试', () => Promise.reject(new Error())],
  ])('what went wrong is said: %s', async (words, reply) => {
    const error = await open(reply)
    expect(error.textContent).toBe(`出错啦：${words}`)
    expect(replace).not.toHaveBeenCalled()
  })
})
