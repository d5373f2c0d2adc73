/*
 * Gathers the state of backend routing into an ordered list of label and value pairs, ready to be
 * shown. Each call takes one snapshot from discovery and adds the API addresses, the platform and
 * the network state as they are at that moment. Nothing is cached, so a caller who wants fresh
 * values has to call again. Missing values are turned into words here, so that every row has text.
 */
import { getDefaultApiBaseUrl, getRuntimeApiBaseUrl } from '#/core/domainRouting/domainRouting'
import { getNativeDomainRoutingDebugSnapshot } from '#/core/domainRouting/discovery'
import { buildDomainPoolEndpoint, getMainOrigin } from '#/core/domainRouting/domainPool'
import { nativePlatform } from '#/core/native/shell'
import { settings } from '#/core/settings'

const platforms = { android: 'Android', ios: 'iOS', web: 'Web' }

const phases = {
  probing: '探测域名池',
  rediscovering: '重新获取域名',
  health_watching: '已完成（连通性监测中）',
  ready: '已完成',
}

type Snapshot = ReturnType<typeof getNativeDomainRoutingDebugSnapshot>

/**
 * The order matters: a disabled setting wins over the platform, and the platform over the phase.
 * `idle` has no text in `phases`, so it is told apart by the window's ready marker: present means
 * fetching, absent means not yet begun.
 */
function initializationStatus({ phase }: Snapshot): string {
  if (!settings.domainRouting) return '已关闭'
  if (nativePlatform() === 'web') return 'Web 服务端处理'
  if (phase !== 'idle') return phases[phase]
  return window.__MIVO_DOMAIN_ROUTING_READY__ ? '获取中' : '等待初始化'
}

function originOf(apiBase: string): string | null {
  try {
    const { protocol, host } = new URL(apiBase, window.location.href)
    return `${protocol}//${host}`
  } catch {
    return null
  }
}

/**
 * An empty list joins to an empty string, which falls through to the placeholder.
 */
const lines = (origins: string[]) => origins.join('\n') || '暂无'

/** Everything there is to know about the choice of the backend, as label and value. */
export function domainRoutingDebugRows(): [label: string, value: string][] {
  const snapshot = getNativeDomainRoutingDebugSnapshot()
  // Null means that no answer about the region is known, which is not the same as false, shown as
  // overseas.
  const { fetchedPoolIsMainland: isMainland } = snapshot
  const apiBase = getRuntimeApiBaseUrl()
  const apiOrigin = originOf(apiBase)
  return [
    ['平台', platforms[nativePlatform()]],
    ['初始化状态', initializationStatus(snapshot)],
    ['连通性', nativePlatform() === 'web' ? 'Web 端不监测' : snapshot.healthStatus],
    ['配置主域名', getMainOrigin() ?? '未配置'],
    ['当前页面域名', window.location.origin],
    ['实时选中域名', snapshot.selectedOrigin ?? '未获取'],
    ['实时地区', isMainland === null ? '未知' : isMainland ? '国内' : '海外'],
    ['当前 API 域名', apiOrigin ?? '无效地址'],
    ['当前 API 基址', apiBase],
    ['默认 API 基址', getDefaultApiBaseUrl()],
    ['缓存选中域名', snapshot.storedSelectedDomain ?? '暂无'],
    ['缓存国内池', lines(snapshot.storedDomestic)],
    ['缓存海外池', lines(snapshot.storedOverseas)],
    ['本次探测列表', lines(snapshot.probeList)],
    ['失败域名', lines(snapshot.failedOrigins)],
    ['查询接口', apiOrigin ? buildDomainPoolEndpoint(apiOrigin) : '未配置'],
    ['网络状态', navigator.onLine ? '在线' : '离线'],
  ]
}
