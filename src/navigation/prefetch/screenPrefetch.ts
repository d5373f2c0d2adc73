type Load = (path: string) => void

let load: Load = () => {}

/** The start-up code, which knows the routes, says how a screen's code is fetched. */
export const setScreenPrefetch = (prefetch: Load) => {
  load = prefetch
}

/** Fetches the code of the screen behind an in-app address, so that a tap finds it there. */
export const prefetchScreen = (href: string) => load(href)
