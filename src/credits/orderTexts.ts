import { languageTag, type Locale } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'

/** Some catalogs lack these texts or a part of them: English stands in, text by text. */
const withEnglish = <Group extends 'retention' | 'orderStatus'>(locale: string, group: Group) => ({
  ...getOrvaneTranslations('en').rechargePage[group]!,
  ...getOrvaneTranslations(locale).rechargePage[group],
})

/** Of the offers, and of the question whether a payment went through. */
export const getRechargeRetentionCopy = (locale: string) => withEnglish(locale, 'retention')
export type RetentionCopy = ReturnType<typeof getRechargeRetentionCopy>

/** Of an order that is on its way. */
export const getRechargeOrderStatusCopy = (locale: string) => withEnglish(locale, 'orderStatus')

export function formatRechargeRetentionCoins(value: number, locale: string): string {
  try {
    return value.toLocaleString(languageTag(locale as Locale))
  } catch {
    return String(value)
  }
}
