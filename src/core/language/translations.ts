import { keys, values } from 'virtual:catalogs'
import type { OrvaneTexts, TranslationCatalog } from './catalogTypes'

interface Group {
  [key: string]: unknown
}

/** Some older catalogs spell the main section this way; the members under "orvane" win. */
const SECOND_SECTION_KEY = 'orVane'

const parsed = new Map<string, TranslationCatalog>()

function unpack(keysOfGroup: Group, entries: Iterator<unknown>): Group | undefined {
  const group: Group = {}
  for (const [key, inner] of Object.entries(keysOfGroup)) {
    const value = inner === 0 ? entries.next().value : unpack(inner as Group, entries)
    if (value !== 0 && value !== undefined) group[key] = value
  }
  return Object.keys(group).length ? group : undefined
}

function parse(locale: string): TranslationCatalog {
  const entries = (JSON.parse(values[locale]!) as unknown[]).values()
  return unpack(JSON.parse(keys) as Group, entries) as unknown as TranslationCatalog
}

/** The whole catalog of a locale; English for anything that is not one of the seven codes. */
export function getTranslations(locale?: string | null): TranslationCatalog {
  const code = locale && Object.prototype.hasOwnProperty.call(values, locale) ? locale : 'en'
  let catalog = parsed.get(code)
  if (!catalog) parsed.set(code, (catalog = parse(code)))
  return catalog
}

export function mainSection(catalog: object): Group {
  const sections = catalog as Record<string, Group | undefined>
  return { ...sections[SECOND_SECTION_KEY], ...sections.orvane }
}

/**
 * The app's texts. English fills in only whole members of the section: inside a group that the
 * locale has, a missing entry stays missing and the screen shows its own default.
 */
export function getOrvaneTranslations(locale?: string | null): OrvaneTexts {
  return {
    ...mainSection(getTranslations('en')),
    ...mainSection(getTranslations(locale)),
  } as OrvaneTexts
}
