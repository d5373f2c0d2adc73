import { isRecord } from '#/core/isRecord'

type TextMap = Record<string, string>

const LOCALE_KEY = /^(en|ja|jp|hi|zh|pt|(en|zh|pt)-.*|zhhans|zhhant|ptbr|ptpt)$/

/** One line; editors store line breaks as the two characters "\n". */
const oneLine = (text: string) =>
  text
    .replace(/\\n|\s+/g, ' ')
    .replace(/ +/g, ' ')
    .trim()

/** The texts of an object that has any, each as one line. */
function textsOf(value: unknown): TextMap | null {
  if (!isRecord(value)) return null
  const texts = Object.entries(value).flatMap(([key, text]) => {
    const line = typeof text === 'string' ? oneLine(text) : ''
    return line ? [[key, line]] : []
  })
  return texts.length ? (Object.fromEntries(texts) as TextMap) : null
}

const withLocaleKeys = (extra: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(extra).filter(([key]) => LOCALE_KEY.test(key.toLowerCase().replace(/_/g, '-'))),
  )

function parsedTexts(value: string): TextMap | null {
  if (!/^\s*[{[]/.test(value)) return null
  // Line breaks can have been escaped in the texts, or around everything when it was stored.
  for (const json of [value, value.replace(/\\n/g, ' ')]) {
    try {
      return textsOf(JSON.parse(json))
    } catch {
      // Then it is a plain text that looks like it.
    }
  }
  return null
}

function candidatesOf(locale: string): string[] {
  const code = locale.toLowerCase()
  const related = (
    [
      [/^zh-(hant|tw|hk)/, ['zh-hant', 'zhHant', 'zh-tw', 'zh']],
      [/^zh/, ['zh-hans', 'zhHans', 'zh-cn', 'zh']],
      [/^j[ap]/, ['jp', 'ja']],
      [/^pt-br/, ['pt-br', 'ptBr', 'pt']],
      [/^pt/, ['pt-pt', 'ptPt', 'pt']],
    ] as const
  ).find(([family]) => family.test(code))
  return [locale, code, ...(related?.[1] ?? []), 'en', 'zh-hans', 'zh']
}

/** The text for that language, else the nearest one there is. */
export function pickRiskWarningLocaleText(texts: TextMap, locale: string): string {
  const key = candidatesOf(locale.trim()).find((one) => texts[one])
  return (key ? texts[key] : Object.values(texts).find(Boolean)) ?? ''
}

/** What the setting says in that language; "" for nothing. Texts by language can stand in either part. */
export function riskWarningText(value: string, extra: unknown, locale: string): string {
  const others = isRecord(extra)
    ? (textsOf(extra.i18n) ??
      textsOf(extra.texts) ??
      textsOf(extra.translations) ??
      textsOf(withLocaleKeys(extra)))
    : null
  const texts = parsedTexts(value)
  if (texts) return pickRiskWarningLocaleText({ ...others, ...texts }, locale)
  return (others && pickRiskWarningLocaleText(others, locale)) || oneLine(value)
}
