/*
 * Asks to join a group unless it has a join status already or is full, then hands the group with
 * its new status to `onJoined`. One key per group ties the request to `isJoining`.
 */
import { optimistic, useSendingTest } from '#/core/requests/optimistic'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { showFailure, toast } from '#/ui/feedback'
import { isGroupChatFull } from './groupRows'

const keyOf = (groupId: string) => `join-group:${groupId}`
/**
 * Nothing is shown ahead of the answer, so there is nothing to take back.
 */
const nothing = () => {}

/** Joins groups, or asks their owners to let one in. */
export function useJoinGroup(
  texts: { joinSuccess: string; unavailable: string },
  onJoined: (group: GroupChat) => void,
) {
  const isSending = useSendingTest()
  const join = async (group: GroupChat) => {
    const { id, joinStatus = 'none' } = group
    if (joinStatus !== 'none' || isGroupChatFull(group)) return
    const answer = await optimistic({
      key: keyOf(id),
      apply: nothing,
      send: () => groupChatApi.applyToJoinGroupChat(id),
      undo: nothing,
    })
    // A success without data ends here too, as the new status is read from it.
    if (!answer.success || !answer.data) return showFailure(answer, texts.unavailable)
    toast.success(texts.joinSuccess)
    // The answer can know less of the group than what is shown already.
    const { joinStatus: status = 'pending', memberCount } = answer.data
    // A count of 0 or none keeps the known one.
    onJoined({ ...group, joinStatus: status, memberCount: memberCount || group.memberCount })
  }
  return { join, isJoining: (groupId: string) => isSending(keyOf(groupId)) }
}
