import { normalizeIdText } from '#/core/normalizeIdText'
import { isRecord } from '#/core/isRecord'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'

/** A tag that can be chosen for a post. */
export interface PublishTagOption {
  id: string
  /** With one "#" in front. */
  label: string
  /** Made by the signed-in person, who can take it off the list. */
  isUserCustom: boolean
}

/** A name as it is shown: one "#" is put in front, if there is none. */
export function formatTagDisplayLabel(text: string): string {
  const name = text.trim()
  return name && !name.startsWith('#') ? `#${name}` : name
}

/** The bare name, as the server stores it. */
export const normalizeTagName = (text: string) => text.trim().replace(/^#+/, '')

/** Two tags with the same key look the same to people. */
export const normalizeTagKey = (label: string) => normalizeTagName(label).toLowerCase()

function isOwn(tag: CommunityTag, userId: string): boolean {
  const creator = tag.createdBy ?? tag.userID ?? tag.userId
  return userId !== '' && String(creator ?? '').trim() === userId
}

export function mapHotTagToOption(
  tag: CommunityTag,
  locale: string,
  userId: string,
): PublishTagOption | null {
  const id = normalizeIdText(tag.id)
  const label = formatTagDisplayLabel(pickLocalizedText(tag.displayName, locale) || tag.name || '')
  return id && label ? { id, label, isUserCustom: isOwn(tag, userId) } : null
}

export function extractTagIdsFromPost({ tagIDs, tags }: CommunityPost): string[] {
  const ids: unknown[] = Array.isArray(tagIDs)
    ? tagIDs
    : Array.isArray(tags)
      ? tags.map((tag) => (isRecord(tag) ? tag.id : tag))
      : []
  return ids.map(normalizeIdText).filter(Boolean)
}

/** The tags of a post join the list, each once; what is there stays as it is. */
export function mergeTopicTagsFromPost(
  options: PublishTagOption[],
  { tags }: CommunityPost,
  locale: string,
  userId: string,
): PublishTagOption[] {
  if (!Array.isArray(tags)) return options
  const merged = [...options]
  for (const tag of tags) {
    const id = isRecord(tag) ? normalizeIdText(tag.id) : ''
    if (!id || merged.some((option) => option.id === id)) continue
    const own = tag as CommunityTag
    const name = pickLocalizedText(own.displayName, locale) || own.name?.trim() || id
    merged.push({ id, label: formatTagDisplayLabel(name), isUserCustom: isOwn(own, userId) })
  }
  return merged
}

/** The tag of the competition that the post enters comes first. */
export const buildPublishTagIDs = (selected: string[], competition: string, none: string) => [
  ...new Set(competition === none ? selected : [competition, ...selected]),
]

export const toggleTagIdSelection = (selected: string[], id: string) =>
  selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]

/** One list of several. Of two tags that look the same the first stays. */
export function mergePublishTagOptions(...lists: PublishTagOption[][]): PublishTagOption[] {
  const byId = new Map<string, PublishTagOption>()
  const idsByKey = new Map<string, string>()
  for (const given of lists.flat()) {
    const tag = { ...given, id: given.id.trim(), label: given.label.trim() }
    if (!tag.id || !tag.label) continue
    const key = normalizeTagKey(tag.label)
    const sameName = byId.get(idsByKey.get(key) ?? '')
    if (sameName && sameName.id !== tag.id) {
      sameName.isUserCustom ||= tag.isUserCustom
      continue
    }
    const isUserCustom = tag.isUserCustom || Boolean(byId.get(tag.id)?.isUserCustom)
    byId.set(tag.id, { ...tag, isUserCustom })
    if (key) idsByKey.set(key, tag.id)
  }
  return [...byId.values()]
}
