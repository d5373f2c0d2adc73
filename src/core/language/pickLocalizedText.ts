/** A text per locale code, as the server sends it; any of them may be missing. */
export type LocaleMap = Partial<Record<string, string>>

/** The locale's own text, else the first of the usual stand-ins; "" when there is none. */
export function pickLocalizedText(
  map: LocaleMap | null | undefined,
  locale: string,
  standIns = ['zh-hans', 'zh-hant', 'en'],
): string {
  const texts: unknown[] = [locale, ...standIns].map((code) => map?.[code])
  return texts.find((text): text is string => typeof text === 'string' && text !== '') ?? ''
}
