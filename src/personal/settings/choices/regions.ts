const FALLBACK_REGION_CODES =
  'US GB CN JP IN BR PT DE FR ES IT CA AU KR SG MX AR CL CO TH VN MY PH ID TR SA AE EG ZA'.split(
    ' ',
  )

/** The browser's own list of regions, where it has one. */
function resolveRegionCodes(): string[] {
  try {
    const { supportedValuesOf } = Intl as { supportedValuesOf?: (kind: string) => string[] }
    const known = supportedValuesOf?.('region')
    if (known?.length) return [...known].sort((a, b) => a.localeCompare(b))
  } catch {
    // Most browsers list other things only.
  }
  return FALLBACK_REGION_CODES
}

const DISPLAY_TAGS: Record<string, string> = {
  'zh-hans': 'zh-CN',
  'zh-hant': 'zh-TW',
  jp: 'ja',
  'pt-br': 'pt-BR',
  'pt-pt': 'pt-PT',
}

/** Regions by their names in the language of the page; older web views know the codes alone. */
export function listRegions(locale: string) {
  const names =
    'DisplayNames' in Intl
      ? new Intl.DisplayNames(DISPLAY_TAGS[locale] ?? locale, { type: 'region' })
      : null
  return resolveRegionCodes().map((code) => ({ code, name: names?.of(code) ?? code }))
}
