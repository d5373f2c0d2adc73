// Stands in the head of the main screens: what they show comes sooner when it is asked for while the
// app's scripts load. `takeEarlyAnswer` hands it out. Not in the phone shell, which has yet to find
// its backend, nor where the address names another list than the usual one.
;(() => {
  const { search } = location
  if (window.Capacitor || /[?&](tab|type|sort|source|startId)=/.test(search)) return
  const [, id] = /[?&]id=(\w+)/.exec(search) ?? []
  const base = window.__MIVO_RUNTIME_CONFIG__.defaultApiBaseUrl.replace(/\/+$/, '')
  const early = (window.__mivoEarly = {})
  try {
    const token = JSON.parse(localStorage.getItem('user-storage'))?.state.accessToken ?? null
    const headers = { 'Content-Type': 'application/json' }
    if (token) headers.Authorization = `Bearer ${token}`
    for (const [path, keptAs] of Object.entries(FIRST_REQUESTS)) {
      if (sessionStorage.getItem(keptAs) || (path.includes('{id}') && !id)) continue
      const url = base + path.replace('{id}', id)
      const abort = new AbortController()
      const answer = fetch(url, { headers, signal: abort.signal })
        .then((sent) => (sent.ok ? sent : null))
        .catch(() => null)
      early[url] = { answer, abort, token }
      // Whoever asks for it much later wants a new one.
      void answer.then(() => setTimeout(() => delete early[url], 10_000))
    }
  } catch {
    // Where storage is refused the app asks by itself.
  }
})()
