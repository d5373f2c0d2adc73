import { localePath } from '#/core/language/locale'

export const topicPath = (locale: string, id: string) =>
  localePath(locale, `/community/topic?topicId=${encodeURIComponent(id)}`)
