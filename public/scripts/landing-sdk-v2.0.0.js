/*
 * Sends on what the download page reports, once `init` has said for which channel. People leave that
 * page with a click, so each event goes by itself as a beacon, which the browser delivers all the same.
 */
;(() => {
  const { eventsUrl } = document.currentScript.dataset
  /** What was done before `init` on a page that was left; the next page of the tab reports it. */
  const LEFT_KEY = 'mivoai_landing_events_left'
  let app = null

  function inStorage(run) {
    try {
      return run(sessionStorage)
    } catch {
      // Refused or full.
    }
  }

  const waiting = inStorage((storage) => JSON.parse(storage.getItem(LEFT_KEY))) || []

  function send() {
    while (app && waiting.length) {
      const report = { ...app, uid: '', events: [waiting.shift()] }
      navigator.sendBeacon(eventsUrl, JSON.stringify(report))
    }
  }

  const reporterOf = (name) => (payload) => {
    waiting.push({ name, payload })
    send()
  }

  document.addEventListener('visibilitychange', () => {
    if (!document.hidden || !waiting.length) return
    inStorage((storage) => storage.setItem(LEFT_KEY, JSON.stringify(waiting)))
  })

  window.LandingSDK = {
    init({ appId, channel }) {
      app = { appId, channel }
      inStorage((storage) => storage.removeItem(LEFT_KEY))
      send()
    },
    track: {
      landingPageView: reporterOf('landingPageView'),
      landingPageClick: reporterOf('landingPageClick'),
    },
  }
})()
