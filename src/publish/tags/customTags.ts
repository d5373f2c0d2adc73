import { isRecord } from '#/core/isRecord'
import { safeLocal } from '#/core/safeStorage'
import { mergePublishTagOptions, type PublishTagOption } from './publishTags'

export const PUBLISH_CUSTOM_TAGS_KEY_PREFIX = 'publish_custom_tags_v1_'

/** The tags that a person has made on this device. Guests have none. */
export function readStoredCustomTags(userId: string): PublishTagOption[] {
  const stored = userId ? safeLocal.getJson(PUBLISH_CUSTOM_TAGS_KEY_PREFIX + userId) : null
  if (!Array.isArray(stored)) return []
  const text = (value: unknown) => String(value ?? '')
  return mergePublishTagOptions(
    stored
      .filter(isRecord)
      .map(({ id, label }) => ({ id: text(id), label: text(label), isUserCustom: true })),
  )
}

export function saveStoredCustomTags(userId: string, tags: PublishTagOption[]): void {
  if (!userId) return
  const own = tags.map((tag) => ({ ...tag, isUserCustom: true }))
  safeLocal.setJson(PUBLISH_CUSTOM_TAGS_KEY_PREFIX + userId, mergePublishTagOptions(own))
}
