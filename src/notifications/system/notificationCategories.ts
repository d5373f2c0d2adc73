import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { NotificationCategory } from '#/data/notifications/notificationApi'

export const ALL = 'all'

const allCategory: NotificationCategory = {
  type: ALL,
  name: {
    en: 'All',
    'zh-hans': '全部',
    'zh-hant': '全部',
    jp: 'すべて',
    hi: 'सभी',
    'pt-br': 'Todos',
    'pt-pt': 'Todos',
  },
}

/** The categories with one for everything, which the backend may leave to us. */
export function withAllCategory(given: NotificationCategory[] | null): NotificationCategory[] {
  const categories = given ?? []
  if (categories.some(({ type }) => type === ALL)) return categories
  if (!categories.length) return [allCategory]
  const unreadCount = categories.reduce((sum, category) => sum + (category.unreadCount ?? 0), 0)
  return [{ ...allCategory, unreadCount }, ...categories]
}

/** What is counted under one of these is counted under "all" as well. */
export const withFewerUnread = (categories: NotificationCategory[], types: string[], by: number) =>
  categories.map((category) =>
    types.includes(category.type) || category.type === ALL
      ? { ...category, unreadCount: Math.max(0, (category.unreadCount ?? 0) - by) }
      : category,
  )

export const categoryName = (
  name: NotificationCategory['name'] | undefined,
  locale: string,
  otherwise = '',
) =>
  pickLocalizedText(name, locale, [
    ...(locale === 'jp' ? ['ja'] : []),
    'en',
    ...Object.keys(name ?? {}),
  ]) || otherwise
