/*
 * Sends on what the app reports, once `init` has said for whom. One report is under way at a time, so
 * that a service that hangs takes up a single connection; what comes meanwhile goes with the next.
 * Nobody waits for the answers, and leaving the page stops no report.
 */
;(() => {
  const { eventsUrl } = document.currentScript.dataset
  /** What a page that was left before `init` had to say; the next page of the tab says it. */
  const LEFT_KEY = 'mivoai_events_left'
  const PATIENCE_MS = 10_000
  /** Browsers finish the reports of a page that is gone up to 64 kB in all. */
  const AT_ONCE = 50
  const KEPT = 500

  let waiting = []
  let app = null
  let uid = ''
  let isSending = false

  const nextReport = () => JSON.stringify({ ...app, uid, events: waiting.splice(0, AT_ONCE) })

  async function send() {
    if (!app || isSending || !waiting.length) return
    isSending = true
    const stop = new AbortController()
    const timer = setTimeout(() => stop.abort(), PATIENCE_MS)
    const options = { method: 'POST', mode: 'no-cors', keepalive: true, signal: stop.signal }
    try {
      await fetch(eventsUrl, { ...options, body: nextReport() })
    } catch {
      // Blocked, offline or too slow: these events are lost.
    }
    clearTimeout(timer)
    isSending = false
    send()
  }

  function onLeave() {
    if (!document.hidden || !waiting.length) return
    if (app) navigator.sendBeacon(eventsUrl, nextReport())
    else inStorage((storage) => storage.setItem(LEFT_KEY, JSON.stringify(waiting)))
  }

  function inStorage(run) {
    try {
      return run(sessionStorage)
    } catch {
      // Refused or full.
    }
  }

  const reporterOf = (name) => (payload) => {
    waiting.push({ name, payload })
    if (waiting.length > KEPT) waiting.shift()
    send()
  }

  waiting = inStorage((storage) => JSON.parse(storage.getItem(LEFT_KEY))) || []
  document.addEventListener('visibilitychange', onLeave)

  window.WebSDK = {
    init({ appId, channel, uid: knownUid }) {
      app = { appId, channel }
      // The app may have named the user before.
      uid = uid || knownUid
      inStorage((storage) => storage.removeItem(LEFT_KEY))
      send()
    },
    setUid(id) {
      uid = id
    },
    track: {
      videoEvent: reporterOf('videoEvent'),
      keywordSearch: reporterOf('keywordSearch'),
      keywordClick: reporterOf('keywordClick'),
      appPageView: reporterOf('appPageView'),
      pageClick: reporterOf('pageClick'),
      navigation: reporterOf('navigation'),
      appInstall: reporterOf('appInstall'),
    },
  }
})()
