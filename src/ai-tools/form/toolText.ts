import { pickLocalizedText } from '#/core/pickLocalizedText'
import type { AiToolField, ToolText } from '#/data/ai-tools/toolTypes'

const SIMPLIFIED = ['zh-hans', 'zh_hans']
const TRADITIONAL = ['zh-hant', 'zh_hant']

/** Tools are written in Chinese and English only; every other locale reads the Chinese texts. */
const orders: Partial<Record<string, string[]>> = {
  en: ['en', ...SIMPLIFIED, ...TRADITIONAL],
  'zh-hant': [...TRADITIONAL, ...SIMPLIFIED, 'en'],
}
const otherOrder = [...SIMPLIFIED, ...TRADITIONAL, 'en']

/** The one reader of the tool page's server texts, which come plain or per locale. */
export function resolveToolText(text: ToolText | undefined, locale = '', fallback = ''): string {
  if (typeof text === 'string') return text || fallback
  const [first, ...others] = orders[locale] ?? otherOrder
  return pickLocalizedText(text, first!, others) || fallback
}

export const resolveFieldLabel = ({ label, key }: AiToolField, locale: string) =>
  resolveToolText(label, locale, key)

export const resolveFieldTip = ({ tips, description }: AiToolField, locale: string) =>
  resolveToolText(tips, locale) || resolveToolText(description, locale)
