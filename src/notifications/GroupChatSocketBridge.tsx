import { useEffect, useRef } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'

/** Keeps the receive-only socket of the group chats open while somebody is signed in. */
export function GroupChatSocketBridge() {
  const restored = useAuthHydration()
  const token = useUserStore((session) => (isSignedIn(session) ? session.accessToken!.trim() : ''))
  const userId = useUserStore((session) => normalizeIdText(session.user?.id))
  /** Whose unread messages have been counted. */
  const countedFor = useRef<string | null>(null)

  useEffect(() => {
    if (!restored) return
    if (!token || (countedFor.current !== null && countedFor.current !== userId)) {
      countedFor.current = null
      useGroupChatStore.getState().clear()
    }
    if (!token) return

    let isCurrent = true
    let close = () => {}
    const start = async () => {
      const [{ openChatSocket, closeChatSocket }, { countUnread }] = await Promise.all([
        import('#/data/group-chat/chatSocket'),
        import('#/data/group-chat/openRoom'),
      ])
      if (!isCurrent) return
      close = closeChatSocket
      openChatSocket(token)
      if (countedFor.current === null && (await countUnread(() => isCurrent))) {
        countedFor.current = userId
      }
    }
    // Its code comes after the page, which can do without it.
    start().catch(() => {})
    return () => {
      isCurrent = false
      close()
    }
  }, [restored, token, userId])

  return null
}
