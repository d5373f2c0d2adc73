import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { AiToolField, ToolText } from '#/data/ai-tools/toolTypes'

/** Every tool is written in Chinese; some definitions spell the codes with an underscore. */
const STAND_INS = ['zh-hans', 'zh_hans', 'zh-hant', 'zh_hant', 'en']

/** The one reader of the tool page's server texts, which come plain or per locale. */
export function resolveToolText(text: ToolText | undefined, locale = '', fallback = ''): string {
  if (typeof text === 'string') return text || fallback
  return pickLocalizedText(text, locale, [locale.replace('-', '_'), ...STAND_INS]) || fallback
}

export const resolveFieldLabel = ({ label, key }: AiToolField, locale: string) =>
  resolveToolText(label, locale, key)

export const resolveFieldTip = ({ tips, description }: AiToolField, locale: string) =>
  resolveToolText(tips, locale) || resolveToolText(description, locale)
