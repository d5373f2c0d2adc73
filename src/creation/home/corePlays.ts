import { pickLocalizedText, type LocaleMap } from '#/core/language/pickLocalizedText'
import type { CorePlayCategory } from '#/data/ai-tools/toolTypes'

export const FALLBACK_COVER = '/images/hot-topic.webp'

/** One of the big entry cards of the creation home. */
export interface CorePlayCard extends Pick<
  CorePlayCategory,
  'id' | 'name' | 'peCover' | 'targetId' | 'targetType' | 'targetUrl'
> {
  title: string
  subTitle: string
  cover: string
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Line breaks and the like stand raw in texts that were typed into a form. */
const escapeControls = (json: string) =>
  json.replace(/"(?:[^"\\]|\\.)*"/gs, (string) =>
    string.replace(
      /\p{Cc}/gu,
      (control) => `\\u${control.charCodeAt(0).toString(16).padStart(4, '0')}`,
    ),
  )

/** A text that comes plain or as the JSON of a locale map. */
export function localizedJsonText(text: string | undefined, locale: string): string {
  if (!text) return ''
  const map = parse(text) ?? parse(escapeControls(text))
  // A title may be a number, too: "2048".
  if (typeof map !== 'object' || map === null) return text
  return (
    pickLocalizedText(map as LocaleMap, locale, ['zh-hans', 'en']) ||
    (Object.values(map as LocaleMap)[0] ?? '')
  )
}

export const corePlayCards = (entries: CorePlayCategory[], locale: string): CorePlayCard[] =>
  [...entries]
    .sort((a, b) => (a.sortWeight ?? 0) - (b.sortWeight ?? 0))
    .map((entry) => ({
      id: entry.id,
      name: entry.name,
      title: localizedJsonText(entry.description, locale),
      subTitle: localizedJsonText(entry.subTitle, locale),
      cover: entry.cover || FALLBACK_COVER,
      peCover: entry.peCover,
      targetId: entry.targetId,
      targetType: entry.targetType,
      targetUrl: entry.targetUrl,
    }))
    .filter(({ title }) => title)
