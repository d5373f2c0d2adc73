import type { nativePlatform } from '#/core/native/shell'

export interface ClientBrowser {
  name: string
  version: string
  engine: string
  engineVersion: string
}

export interface BrandVersion {
  brand: string
  version: string
}

/** Browsers put such a name on their list to keep pages from relying on it. */
const PLACEHOLDER = /not.?a.?brand/i
const KNOWN_BRANDS = /chrome|chromium|edge|opera|brave/i

/** What a browser's line about itself contains, the name, and what stands before its version. */
const MARKS: [mark: RegExp, name: string, before: string][] = [
  [/Edg\//i, 'Edge', 'Edg/'],
  [/OPR\/|Opera/i, 'Opera', '(?:OPR|Opera)/'],
  [/Firefox\//i, 'Firefox', 'Firefox/'],
  [/SamsungBrowser\//i, 'Samsung Browser', 'SamsungBrowser/'],
  [/CriOS\//i, 'Chrome', 'CriOS/'],
  [/FxiOS\//i, 'Firefox', 'FxiOS/'],
  [/^(?!.*Chromium).*Chrome\//i, 'Chrome', 'Chrome/'],
  [/^(?=.*Version\/).*Safari\//i, 'Safari', 'Version/'],
]

/** The browser and its engine, from its brand list or else from its user-agent text. */
export function detectClientBrowser(
  brands: BrandVersion[],
  userAgent: string,
  platform: ReturnType<typeof nativePlatform>,
): ClientBrowser {
  const has = (pattern: RegExp) => pattern.test(userAgent)
  const after = (mark: string) => new RegExp(`${mark}([\\d.]+)`, 'i').exec(userAgent)?.[1] ?? ''
  const isShell = platform !== 'web'

  const kept = brands.filter(({ brand }) => brand && !PLACEHOLDER.test(brand))
  const chosen = kept.find(({ brand }) => KNOWN_BRANDS.test(brand)) ?? kept[0]
  const marked = MARKS.find(([mark]) => has(mark))
  const { brand: name, version } = chosen ?? {
    brand: marked?.[1] ?? (isShell ? 'App WebView' : ''),
    version: marked ? after(marked[2]) : '',
  }

  const isBlink =
    has(/Chrome\/|CriOS\/|Edg\/|OPR\//i) ||
    kept.some(({ brand }) => /chrome|chromium|edge/i.test(brand))
  const engine = (): [string, string] => {
    if (has(/Gecko\//i) && has(/Firefox\//i)) return ['Gecko', after('rv:') || after('Gecko/')]
    if (has(/AppleWebKit\//i)) {
      return isBlink
        ? ['Blink', after('Chrome/') || after('CriOS/') || version]
        : ['WebKit', after('AppleWebKit/')]
    }
    return [isShell ? (platform === 'ios' ? 'WebKit' : 'Blink') : '', '']
  }
  const [engineName, engineVersion] = engine()
  return { name, version, engine: engineName, engineVersion }
}
