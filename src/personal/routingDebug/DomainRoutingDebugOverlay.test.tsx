/*
 * Checks the debug panel by reading its rows as a person would, by label. It covers three
 * situations: the setting off, a plain browser, and the native shell while a backend is being
 * searched for. The last one holds back the network answer, so that the rows can be read both
 * before and after the search is done.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { settings } from '#/core/settings'
import { fakeShell } from '#/test/fakeShell'
import { DomainRoutingDebugOverlay } from './DomainRoutingDebugOverlay'

/**
 * A label is a `dt` and its value the `dd` right after it.
 */
const valueOf = (label: string) => screen.getByText(label).nextElementSibling!.textContent

async function open() {
  // The overlay reads this setting while rendering, so it has to be on before `render`. The button
  // is then awaited because the panel is loaded lazily.
  settings.domainRoutingDebug = true
  render(<DomainRoutingDebugOverlay />)
  fireEvent.click(await screen.findByRole('button', { name: '展开' }))
}

afterEach(() => {
  settings.domainRoutingDebug = false
})

test('ordinary builds have no panel', async () => {
  const { container } = render(<DomainRoutingDebugOverlay />)
  // Without this wait the container could be empty just because an import was still under way.
  await vi.dynamicImportSettled()
  expect(container.innerHTML).toBe('')
})

test('a browser has a fixed backend', async () => {
  await open()
  expect(valueOf('平台')).toBe('Web')
  expect(valueOf('初始化状态')).toBe('Web 服务端处理')
  expect(valueOf('连通性')).toBe('Web 端不监测')
  expect(valueOf('当前 API 基址')).toBe('/api')
  expect(valueOf('失败域名')).toBe('暂无')
  fireEvent.click(screen.getByRole('button', { name: '收起' }))
  expect(screen.queryByText('平台')).toBeNull()
})

test('in the shell the panel follows the search for a backend', async () => {
  fakeShell()
  localStorage.setItem('mivo:domain-routing', '{"selectedDomain":"a.example"}')
  let reply = (_answer: Response) => {}
  // The promise stays open until the test calls `reply`, which freezes the search in its probing
  // phase.
  vi.stubGlobal('fetch', () => new Promise((resolve) => (reply = resolve)))
  const { ensureNativeDomainRoutingReady } = await import('#/core/domainRouting/domainRouting')
  const ready = ensureNativeDomainRoutingReady()
  await vi.dynamicImportSettled()
  await open()
  expect([valueOf('初始化状态'), valueOf('连通性')]).toEqual(['探测域名池', '未启动'])

  const data = { is_mainland: true, domestic: ['a.example', 'b.example'] }
  // Inside `act`, so that the rows refreshed by the finished search are on screen before they are
  // read.
  await act(async () => {
    reply(new Response(JSON.stringify({ success: true, data })))
    await ready
  })
  expect([valueOf('初始化状态'), valueOf('连通性')]).toEqual(['已完成（连通性监测中）', '监测中'])
  expect([valueOf('实时选中域名'), valueOf('实时地区')]).toEqual(['https://a.example', '国内'])
  expect(valueOf('缓存国内池')).toBe('https://a.example\nhttps://b.example')
  expect(valueOf('查询接口')).toBe('https://a.example/api/domain-routing/domain-pool')
})
