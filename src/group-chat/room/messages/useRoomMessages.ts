import { useEffect, useEffectEvent, useState } from 'react'
import { untilDone } from '#/core/requests/untilDone'
import { useBusy } from '#/core/requests/useBusy'
import { useRenewal } from '#/core/session/useRenewal'
import {
  isSettled,
  loadLatestMessages,
  loadOlderMessages,
  markRoomRead,
  newestMessageOf,
} from '#/data/group-chat/openRoom'
import { firstAfterGap } from '#/data/group-chat/roomMessages'
import { EMPTY_GROUP_CHAT_MESSAGES, useGroupChatStore } from '#/data/group-chat/useGroupChatStore'

interface Options {
  groupId: string
  /** Somebody sees the room: what is there counts as read. */
  active: boolean
  unavailableLabel: string
  onMessagesLoaded?: (groupId: string) => void
}

/** What was said in a group: what is known at once, the newest after that, older ones on demand. */
export function useRoomMessages({ groupId, active, ...options }: Options) {
  const messages = useGroupChatStore(
    ({ rooms }) => rooms[groupId]?.messages ?? EMPTY_GROUP_CHAT_MESSAGES,
  )
  const isHydrated = useGroupChatStore(({ rooms }) => rooms[groupId]?.messagesHydrated ?? false)
  const gap = useGroupChatStore(({ rooms }) => rooms[groupId]?.lastBeforeGap)
  const [error, setError] = useState('')
  const [attempt, setAttempt] = useState(0)
  const [loadingOlder, during] = useBusy()

  const markRead = useEffectEvent(() => {
    options.onMessagesLoaded?.(groupId)
    void markRoomRead(groupId)
  })
  const open = useEffectEvent(async (signal: AbortSignal) => {
    setError('')
    const known = newestMessageOf(groupId)?.id
    markRead()
    const loadNewest = async () => {
      const answer = await loadLatestMessages(groupId, signal)
      if (signal.aborted) return true
      if (!answer.success) {
        setError(answer.error?.message || options.unavailableLabel)
        return isSettled(answer)
      }
      const items = answer.data?.items ?? []
      const newest = items[items.length - 1]
      if (newest && newest.id !== known) markRead()
      return true
    }
    await untilDone(loadNewest, () => !signal.aborted)
  })
  useEffect(() => {
    if (!active) return
    const opening = new AbortController()
    void open(opening.signal)
    return () => opening.abort()
  }, [active, groupId, attempt])
  const retry = () => setAttempt((count) => count + 1)
  useRenewal(() => error && retry())

  const loadOlder = () => {
    const room = useGroupChatStore.getState().rooms[groupId]
    if (!room?.hasMore || room.messages.length === 0) return
    // Who is at the top already cannot scroll there to ask again.
    const loadSome = async () => isSettled(await loadOlderMessages(groupId))
    const isOnScreen = () => useGroupChatStore.getState().viewingGroupId === groupId
    void during(() => untilDone(loadSome, isOnScreen))
  }

  return {
    messages,
    /** Some messages are missing before this one. */
    afterGap: firstAfterGap(messages, gap),
    isLoading: !isHydrated && !error,
    // The line may have brought since what could not be read then.
    error: isHydrated ? '' : error,
    retry,
    loadingOlder,
    loadOlder,
  }
}
