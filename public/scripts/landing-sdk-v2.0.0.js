/*
 * Sends on what the download page reports, once `init` has said for which channel. People leave that
 * page with a click, so each event goes by itself as a beacon, which the browser delivers all the same.
 */
;(() => {
  const { eventsUrl } = document.currentScript.dataset
  const waiting = []
  let app = null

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

  window.LandingSDK = {
    init({ appId, channel }) {
      app = { appId, channel }
      send()
    },
    track: {
      landingPageView: reporterOf('landingPageView'),
      landingPageClick: reporterOf('landingPageClick'),
    },
  }
})()
