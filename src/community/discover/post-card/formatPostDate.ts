const tags: Partial<Record<string, string>> = {
  'zh-hans': 'zh-CN',
  'zh-hant': 'zh-CN',
  jp: 'ja-JP',
  'pt-br': 'pt-BR',
  'pt-pt': 'pt-PT',
  hi: 'hi-IN',
}

/** Making one takes longer than drawing a card. */
const formats = new Map<string, Intl.DateTimeFormat>()

function formatOf(locale: string) {
  let format = formats.get(locale)
  if (!format) {
    format = new Intl.DateTimeFormat(tags[locale] ?? 'en-US', {
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
    })
    formats.set(locale, format)
  }
  return format
}

/** The day of a post; "—" for what is no time. */
export function formatPostDate(createdAt: string | undefined, locale: string): string {
  const time = new Date(createdAt ?? NaN)
  return Number.isNaN(time.getTime()) ? '—' : formatOf(locale).format(time)
}
