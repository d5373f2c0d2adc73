// Stands in the head of the creation home: its cards come sooner when they are asked for while the
// app's scripts load. `useHomeList` takes the answers. Not in the phone shell, which has yet to find
// its backend, nor for a list that an earlier page has kept, nor without the token of who is signed in.
;(() => {
  // A locale's own address serves the same page.
  const { pathname, search } = location
  const [, locale] = /^\/([^/]+)\/?$/.exec(pathname) ?? []
  if (locale) history.replaceState(null, '', `/${locale}/creation${search}`)

  if (window.Capacitor) return
  const early = (window.__mivoEarlyLists = {})
  const ask = (key, path) => {
    if (sessionStorage.getItem(key)) return
    const url = window.__MIVO_RUNTIME_CONFIG__.defaultApiBaseUrl.replace(/\/+$/, '') + path
    early[key] = fetch(url, { headers: { 'Content-Type': 'application/json' } })
      .then((answer) => (answer.ok ? answer.json() : null))
      .catch(() => null)
  }
  try {
    if (/"accessToken":"/.test(localStorage.getItem('user-storage'))) return
    ask('mivo_creation_home_v1_categories', '/ai-tool-categories?includeTools=true&size=20')
    ask('mivo_creation_home_v1_core', '/categories')
  } catch {
    // Where storage is refused the app asks by itself.
  }
})()
