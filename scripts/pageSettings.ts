import type { Plugin } from 'vite'

/**
 * Settings of the start-up scripts. Files in `public/` are copied as they are, so the page tells
 * them; the app's own script does without.
 */
const defaults: Record<string, string> = {
  /**
   * This product's id at the tracking service, and the address that takes what is reported: a full
   * one for the phone shell, whose pages have no backend beside them.
   */
  VITE_TRACKING_APP_ID: '',
  VITE_TRACKING_EVENTS_URL: '%VITE_API_BASE%/stats/events',
  /** The script of an outside analytics service, and the measurement id for when the backend names none. */
  VITE_ANALYTICS_TAG_URL: '',
  VITE_ANALYTICS_ID: '',
  /** The script of an outside monitoring agent, the host that it reports to, and its ids and key. */
  VITE_MONITORING_AGENT_URL: '',
  VITE_MONITORING_COLLECTOR: '',
  VITE_MONITORING_ACCOUNT_ID: '',
  VITE_MONITORING_APPLICATION_ID: '',
  VITE_MONITORING_INGEST_KEY: '',
}

const escaped = (text: string) => text.replace(/[&"]/g, (char) => `&#${char.charCodeAt(0)};`)

export function pageSettings(): Plugin {
  let env: Record<string, string> = {}
  return {
    name: 'page-settings',
    configResolved: (config) => void (env = config.env),
    transformIndexHtml: {
      order: 'pre',
      handler: (html) =>
        html
          .replace(/%(\w+)%/g, (whole, name: string) =>
            name in defaults ? escaped(env[name] ?? defaults[name]!) : whole,
          )
          // Without an agent there is nothing to start.
          .replace(/<link[^>]*data-agent-url=""[^>]*>/, ''),
    },
  }
}
