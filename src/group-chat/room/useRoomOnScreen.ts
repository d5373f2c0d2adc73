import { useEffect, useEffectEvent, useLayoutEffect } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { isGroupChatMissingError } from '#/data/group-chat/groupChatRefusals'
import { loadGroup } from '#/data/group-chat/openRoom'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'

const store = useGroupChatStore.getState

/** Makes a group the one on screen, as long as somebody sees it, and reads its details anew. */
export function useRoomOnScreen(groupId: string, active: boolean, onGroupMissing?: () => void) {
  // Before the list in it marks its messages as read, which counts only on screen.
  useLayoutEffect(() => {
    if (!active) return
    store().setViewingGroupId(groupId)
    store().touchRoom(groupId)
    return () => {
      // The next room may have taken over already.
      if (store().viewingGroupId === groupId) store().setViewingGroupId(null)
    }
  }, [groupId, active])

  const details = useAnswer(() => loadGroup(groupId), active ? groupId : null)
  const isMissing = isGroupChatMissingError(details.error)
  const reportMissing = useEffectEvent(() => onGroupMissing?.())
  useEffect(() => {
    if (isMissing) reportMissing()
  }, [isMissing])
  return { ...details, isMissing }
}
