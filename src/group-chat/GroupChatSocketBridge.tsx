import { useEffect, useRef } from 'react'
import { untilDone } from '#/core/requests/untilDone'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { closeChatSocket, openChatSocket } from '#/data/group-chat/chatSocket'
import { countUnread } from '#/data/group-chat/openRoom'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'

/** Keeps the receive-only socket of the group chats open while somebody is signed in. */
export default function GroupChatSocketBridge() {
  const restored = useAuthHydration()
  const token = useUserStore((session) => (isSignedIn(session) ? session.accessToken!.trim() : ''))
  const userId = useCurrentUserId()
  /** Whose unread messages have been counted. */
  const countedFor = useRef<string | null>(null)

  // A new token of the same person goes on where the old one ended.
  useEffect(() => closeChatSocket, [userId])
  useEffect(() => {
    if (!restored) return
    if (!token || (countedFor.current !== null && countedFor.current !== userId)) {
      countedFor.current = null
      useGroupChatStore.getState().clear()
    }
    if (!token) return closeChatSocket()

    let isCurrent = true
    openChatSocket(token)
    const count = async () => {
      const isCounted = countedFor.current !== null || (await countUnread(() => isCurrent))
      if (isCounted) countedFor.current = userId
      return isCounted
    }
    void untilDone(count, () => isCurrent)
    return () => {
      isCurrent = false
    }
  }, [restored, token, userId])

  return null
}
