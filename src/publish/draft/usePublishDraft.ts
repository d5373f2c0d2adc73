import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useIsHere } from '#/core/useIsHere'
import { safeLocal } from '#/core/safeStorage'
import type { PublishEntry } from '#/publish/publishEntry'
import {
  draftKey,
  hasContent,
  holdsUnfinishedPost,
  parseDraft,
  readDraft,
  wordsOf,
  type PublishDraft,
} from './publishDraft'
import { putDraftAside, takeBackDraft } from './sentDraft'

interface Options {
  /** "" for a guest, who has no drafts. */
  userId: string
  entry: PublishEntry
  /** The form shows what it starts with, and the person may publish. */
  isReady: boolean
  /** The form holds more than what it started with. */
  isTouched: boolean
  /** The form as it is now. */
  draft: PublishDraft
  restore: (draft: PublishDraft) => void
}

/** Finds the unfinished post of last time, and keeps the one of now. */
export function usePublishDraft({ userId, entry, isReady, isTouched, draft, restore }: Options) {
  const [check, setCheck] = useState<{ userId: string; offered: PublishDraft | null }>()
  const isChecked = check?.userId === userId
  const key = draftKey(userId, entry)
  const isPlain = !entry.postId && !entry.generationId
  const isPreset = isPlain && entry.presetUrl !== ''
  /** What this page has put into the storage or taken from it: the rest is another tab's. */
  const own = useRef<string>(null)
  const isSent = useRef(false)
  const isHere = useIsHere()

  const take = (found: PublishDraft) => {
    own.current = safeLocal.get(key)
    restore(found)
  }
  const look = useEffectEvent(() => {
    if (!isPreset) takeBackDraft(key)
    const found = isPreset ? null : readDraft(userId, entry)
    const isAsked = found !== null && isPlain && hasContent(found)
    if (found && !isPlain) take(found)
    else if (found && !isAsked) safeLocal.remove(key)
    setCheck({ userId, offered: isAsked ? found : null })
  })
  const isDue = userId !== '' && isReady && !isChecked
  useEffect(() => {
    if (isDue) look()
  }, [isDue, userId])

  const offered = isChecked ? check.offered : null
  const isKept = userId !== '' && isChecked && !offered && isTouched
  const text = JSON.stringify(draft)
  const words = wordsOf(draft)
  const storedWords = useRef('')
  const store = useEffectEvent(() => {
    safeLocal.set(key, text)
    own.current = safeLocal.get(key)
    storedWords.current = words
  })
  useEffect(() => {
    if (!isKept || isSent.current) return
    if (safeLocal.get(key) !== own.current) {
      // A ready picture is found again by its link, a post that was begun is not.
      if (isPreset && holdsUnfinishedPost(userId)) return
      // Another tab has written since, and here nobody has.
      if (words === storedWords.current) return
    }
    store()
  }, [isKept, isPreset, key, text, words, userId])

  // Another tab has sent its post and cleared the place: what is being written here still needs it.
  const onCleared = useEffectEvent((sent: string | null) => {
    if (!isKept || isSent.current) return
    if (wordsOf(parseDraft(sent) ?? {}) !== words) store()
  })
  useEffect(() => {
    const listen = (event: StorageEvent) => {
      if (event.key === key && event.newValue === null) onCleared(event.oldValue)
    }
    window.addEventListener('storage', listen)
    return () => window.removeEventListener('storage', listen)
  }, [key])

  const answer = () => setCheck({ userId, offered: null })
  return {
    /** There is one to ask about. */
    isOffered: offered !== null,
    load() {
      // Another tab may have gone on writing since.
      if (offered) take(readDraft(userId, entry) ?? offered)
      answer()
    },
    discard() {
      safeLocal.remove(key)
      answer()
    },
    /** Puts the draft aside while its post is being sent; see `putDraftAside`. */
    send() {
      isSent.current = true
      if (own.current !== null && safeLocal.get(key) === own.current) safeLocal.remove(key)
      const settle = isKept ? putDraftAside(key, draft) : () => {}
      return (isPublished: boolean) => {
        settle(isPublished)
        if (isPublished || !isHere()) return
        isSent.current = false
        if (takeBackDraft(key)) own.current = safeLocal.get(key)
      }
    },
  }
}
