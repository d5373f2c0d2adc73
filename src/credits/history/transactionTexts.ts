import type { CreditsTransaction } from './creditsTransaction'

const DATE_LOCALES: Record<string, string> = {
  'zh-hans': 'zh-CN',
  'zh-hant': 'zh-TW',
  jp: 'ja-JP',
  'pt-br': 'pt-BR',
  'pt-pt': 'pt-PT',
}

export const coinsText = (coins: number | null, locale: string) =>
  (coins ?? 0).toLocaleString(DATE_LOCALES[locale] ?? locale)

/** Older web views read no more than three digits of a second's fraction. */
const withMilliseconds = (time: string) =>
  time.replace(
    /^(\d{4}-\d{2}-\d{2}T\d{2}:\d{2}:\d{2}\.\d{3})\d+(Z|[+-]\d{2}(?::?\d{2})?)$/i,
    '$1$2',
  )

/** The minute in local time; "" for what is no time. */
export function dateText(time: string, locale: string): string {
  const date = [withMilliseconds(time), time]
    .map((text) => new Date(text))
    .find((read) => !Number.isNaN(read.getTime()))
  return (
    date?.toLocaleString(DATE_LOCALES[locale] ?? locale, {
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
    }) ?? ''
  )
}

/** The sign follows the type alone: the backend writes amounts with and without one. */
export function amountText({ amount, type }: CreditsTransaction, locale: string) {
  if (amount === null) return { text: '—', kind: 'neutral' } as const
  const kindOfMove = typeof type === 'string' ? type.trim().toUpperCase() : ''
  const size = coinsText(Math.abs(amount), locale)
  if (!kindOfMove) return { text: size, kind: 'neutral' } as const
  return kindOfMove === 'CONSUME'
    ? ({ text: `-${size}`, kind: 'spent' } as const)
    : ({ text: `+${size}`, kind: 'earned' } as const)
}
