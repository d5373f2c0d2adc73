import type { ClientBrowser } from './detectClientBrowser'

interface ClientFacts {
  accessChannel: string
  device: string
  deviceModel: string
  osVersion: string
  appVersion: string
  platform: string
  browser: ClientBrowser
}

/** One line for the people who read it: "Web / pc / Firefox 121.0 / Gecko/121.0". */
export function formatClientDeviceInfo({ browser, ...client }: ClientFacts): string {
  const { name, version, engine, engineVersion } = browser
  const joined = (separator: string, first: string, second: string) =>
    first && [first, second].filter(Boolean).join(separator)
  return [
    client.accessChannel === 'app' ? 'App' : 'Web',
    client.device,
    client.deviceModel,
    client.osVersion && `OS ${client.osVersion}`,
    client.appVersion && `v${client.appVersion}`,
    joined(' ', name, version),
    joined('/', engine, engineVersion),
    client.platform !== 'web' && client.platform && `(${client.platform})`,
  ]
    .filter(Boolean)
    .join(' / ')
}
