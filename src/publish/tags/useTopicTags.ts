import { useMemo, useState } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useBusy } from '#/core/requests/useBusy'
import type { CommunityPost } from '#/data/posts/postTypes'
import { createTag } from '#/data/tags/tagApi'
import { readStoredCustomTags, saveStoredCustomTags } from './customTags'
import {
  formatTagDisplayLabel,
  mergePublishTagOptions,
  mergeTopicTagsFromPost,
  normalizeTagKey,
  normalizeTagName,
  type PublishTagOption,
} from './publishTags'

interface Options {
  locale: string
  userId: string
  hotTags: PublishTagOption[]
  /** The post that is edited. */
  post: CommunityPost | null
}

type Added = { tag: PublishTagOption; isNew: boolean } | { failure: string }

/** The chips: hot tags, the person's own, and those that the post has already. */
export function useTopicTags({ locale, userId, hotTags, post }: Options) {
  const [joined, setJoined] = useState<PublishTagOption[]>([])
  const [removed, setRemoved] = useState<string[]>([])

  const topicTags = useMemo(() => {
    const listed = mergePublishTagOptions(hotTags, readStoredCustomTags(userId))
    const ofPost = post ? mergeTopicTagsFromPost(listed, post, locale, userId) : listed
    const later = joined.filter(({ id }) => !ofPost.some((tag) => tag.id === id))
    return [...ofPost, ...later].filter(({ id }) => !removed.includes(id))
  }, [hotTags, userId, post, locale, joined, removed])

  const join = (tags: PublishTagOption[]) => {
    const ids = tags.map(({ id }) => id)
    setJoined((now) => [...now.filter(({ id }) => !ids.includes(id)), ...tags])
    setRemoved((now) => now.filter((id) => !ids.includes(id)))
  }

  const [isAdding, run] = useBusy()
  /** Finds the tag of this name or makes it. Gives nothing for no name, or while one is being made. */
  async function add(text: string): Promise<Added | undefined> {
    const name = normalizeTagName(text)
    if (!name.replace(/[#\s]/g, '')) return
    const known = topicTags.find(({ label }) => normalizeTagKey(label) === name.toLowerCase())
    if (known) return { tag: known, isNew: false }

    return run(async () => {
      const { success, data, error } = await createTag({ name })
      const id = success ? normalizeIdText(data?.id) : ''
      if (!id) return { failure: (!success && error?.message) || '' }
      const tag = { id, label: formatTagDisplayLabel(name), isUserCustom: true }
      saveStoredCustomTags(userId, [...readStoredCustomTags(userId), tag])
      join([tag])
      return { tag, isNew: true }
    })
  }

  /** Takes a tag off the person's list; it stays on the server. */
  function remove(id: string) {
    const others = readStoredCustomTags(userId).filter((tag) => tag.id !== id)
    saveStoredCustomTags(userId, others)
    setRemoved((now) => [...now, id])
  }

  return { topicTags, isAdding, add, remove, join }
}
