/*
 * Loads the tracking scripts and, where a deployment has one, the analytics tag. The app goes on
 * without them and drops its events, so nothing here may fail the page or be waited for.
 */
;(() => {
  const { appId, eventsUrl, tagUrl, measurementId: defaultId } = document.currentScript.dataset
  const ENCRYPTED_CACHE_KEY = 'mivoai_encrypted_config'
  const UTM_STORAGE_KEY = 'mivoai_utm_attribution'
  const SESSION_METRICS_STORAGE_PREFIX = '__web_sdk_session_metrics_v1__:'
  const SESSION_METRICS_RETENTION_MS = 7 * 24 * 60 * 60 * 1000
  const SESSION_METRICS_CLEANUP_DELAY_MS = 10_000
  const ROUTING_PATIENCE_MS = 3500
  const SDK_LOOK_EVERY_MS = 30
  const SDK_PATIENCE_MS = 10_000
  /** As in the app's `stripTokens`, which a plain script cannot import. */
  const TOKEN_NAMES = ['token', 'accessToken', 'access_token', 'code']

  /**
   * The phone shell looks for a backend first. A browser has its fixed one and waits in vain, which
   * keeps the first seconds for the page itself.
   */
  async function getApiBaseUrl() {
    const config = window.__MIVO_RUNTIME_CONFIG__
    if (!config || !config.nativeShell) return '/api'
    const chosen = config.domainRoutingEnabled && (await whenRouted().catch(() => ''))
    return (chosen || config.defaultApiBaseUrl).replace(/\/+$/, '')
  }

  function whenRouted() {
    const chosen = () => window.__MIVO_API_BASE_URL__
    if (chosen()) return Promise.resolve(chosen())
    if (window.__MIVO_DOMAIN_ROUTING_READY__) return window.__MIVO_DOMAIN_ROUTING_READY__
    return new Promise((resolve) => {
      const done = () => {
        clearTimeout(timer)
        removeEventListener('mivo:domain-routing-ready', done)
        resolve(chosen())
      }
      const timer = setTimeout(done, ROUTING_PATIENCE_MS)
      addEventListener('mivo:domain-routing-ready', done)
    })
  }

  async function ask(path) {
    const url = (await getApiBaseUrl()) + path
    const answer = await fetch(url, { headers: { 'Content-Type': 'application/json' } })
    const { success, data } = answer.ok ? await answer.json() : {}
    return success === true ? data : null
  }

  function load(src, settings) {
    const script = document.createElement('script')
    script.async = true
    script.src = src
    Object.assign(script.dataset, settings)
    const first = document.querySelector('script')
    first.parentNode.insertBefore(script, first)
    return script
  }

  async function findMeasurementId() {
    const labels = location.hostname.split('.')
    const key = labels.length > 2 ? `gaid.${labels[0]}` : 'gaid'
    const app = window.__BRAND__ ? window.__BRAND__.brandUniqueName : ''
    try {
      const data = await ask(`/settings/public/${key}?app=${encodeURIComponent(app)}`)
      console.log('tracker: measurement id request succeeded')
      return (data && data.value) || defaultId
    } catch (error) {
      console.error('tracker: fetch measurement id failed, use the default', error)
      return defaultId
    }
  }

  /** The campaign stays in it. */
  function addressWithoutTokens() {
    const url = new URL(location.href)
    for (const name of TOKEN_NAMES) {
      if (url.searchParams.has(name)) url.searchParams.delete(name)
      if (new URLSearchParams(url.hash.slice(1)).has(name)) url.hash = ''
    }
    return url.href
  }

  async function initAnalyticsTag() {
    if (!tagUrl) return
    window.gtag = () => {}
    const id = await findMeasurementId()
    if (!id) return
    load(`${tagUrl}?id=${encodeURIComponent(id)}`).onload = () => {
      window.dataLayer = window.dataLayer || []
      window.gtag = function () {
        window.dataLayer.push(arguments)
      }
      window.gtag('js', new Date())
      // An address given here would stand for all later pages, so only a sign-in gets one.
      const address = addressWithoutTokens()
      window.gtag('config', id, address === location.href ? {} : { page_location: address })
      console.log('tracker: analytics tag loaded')
    }
  }

  function readStored(key) {
    try {
      return JSON.parse(localStorage.getItem(key)) || {}
    } catch {
      return {}
    }
  }

  function readCachedConfig() {
    const { value } = readStored(ENCRYPTED_CACHE_KEY)
    return typeof value === 'string' ? value : ''
  }

  function writeCachedConfig(value, updatedAt) {
    try {
      localStorage.setItem(ENCRYPTED_CACHE_KEY, JSON.stringify({ value, updatedAt }))
    } catch {
      // Without storage the next page asks again.
    }
  }

  async function fetchEncryptedConfig() {
    try {
      const data = await ask('/ad/sdk-config')
      if (!data) return readCachedConfig()
      const { data: value = '', updatedAt } = data.dc || {}
      writeCachedConfig(value, updatedAt || new Date().toISOString())
      return value
    } catch (error) {
      console.error('tracker: fetch /ad/sdk-config failed, fallback to local cache', error)
      return readCachedConfig()
    }
  }

  /** "" stands for people who came by themselves. */
  function resolveChannel() {
    const asked = new URLSearchParams(location.search).get('channelCode')
    const { channel_code: stored } = readStored(UTM_STORAGE_KEY)
    return (asked && asked.trim()) || (typeof stored === 'string' ? stored : '')
  }

  function whenSdkReady(name, callback) {
    let waited = 0
    const timer = setInterval(() => {
      waited += SDK_LOOK_EVERY_MS
      const sdk = window[name]
      if (!sdk && waited < SDK_PATIENCE_MS) return
      // First of all: an SDK that throws is not to be asked again and again.
      clearInterval(timer)
      if (sdk) callback(sdk)
      else console.error(`tracker: ${name} script not available, skip init`)
    }, SDK_LOOK_EVERY_MS)
  }

  async function initTrackingSdks() {
    load('/scripts/web-sdk-v1.1.8.js', { eventsUrl })
    load('/scripts/landing-sdk-v2.0.0.js', { eventsUrl })
    const encryptedConfig = await fetchEncryptedConfig()
    if (!encryptedConfig) {
      return console.warn('tracker: no encrypted config available, skip WebSDK init')
    }
    const settings = () => ({ appId, channel: resolveChannel(), encryptedConfig })
    whenSdkReady('WebSDK', (sdk) =>
      // The app reports these two by itself.
      sdk.init({ ...settings(), uid: '', disableAutoEvents: ['app_page_view', 'page_click'] }),
    )
    whenSdkReady('LandingSDK', (sdk) => sdk.init({ ...settings(), batch: false }))
  }

  function cleanupExpiredSessionMetricsInStorage(storage, expiresBefore) {
    const isExpired = (key) => {
      try {
        const savedAt = Number(JSON.parse(storage.getItem(key)).savedAt)
        return savedAt < expiresBefore
      } catch {
        return false
      }
    }
    Object.keys(storage)
      .filter((key) => key.startsWith(SESSION_METRICS_STORAGE_PREFIX) && isExpired(key))
      .forEach((key) => storage.removeItem(key))
  }

  /** What the tracking script keeps of each session would fill the storage in time. */
  function cleanupExpiredSessionMetrics() {
    const expiresBefore = Date.now() - SESSION_METRICS_RETENTION_MS
    for (const name of ['localStorage', 'sessionStorage']) {
      try {
        cleanupExpiredSessionMetricsInStorage(window[name], expiresBefore)
      } catch {
        // Refused storage holds nothing.
      }
    }
  }

  void initAnalyticsTag()
  setTimeout(cleanupExpiredSessionMetrics, SESSION_METRICS_CLEANUP_DELAY_MS)
  void initTrackingSdks()
})()
