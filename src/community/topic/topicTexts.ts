import { idOf } from '#/core/normalizeIdText'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { CommunityTag } from '#/data/posts/postTypes'

export const topicName = (topic: CommunityTag, locale: string) =>
  pickLocalizedText(topic.displayName, locale) || topic.name || idOf(topic)

export const topicDescription = ({ description, summary }: CommunityTag, locale: string) =>
  (pickLocalizedText(description, locale) || (summary ?? '')).trim()
