import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { CommunityTag } from '#/data/posts/postTypes'

export const topicLabel = ({ displayName, name }: CommunityTag, locale: string) =>
  pickLocalizedText(displayName, locale, ['zh-hans', 'en']) || name || '话题'
