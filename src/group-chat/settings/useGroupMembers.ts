/*
 * Loads the members of a group and the requests to join it, and carries out the owner's decisions
 * on both. The two lists sit in useAnswer; after a successful change they are corrected in place
 * instead of being asked for again. The member count lives apart from them, in the room record of
 * the group chat store, and has to be set along with each change. Requests are filtered while
 * rendering, against the members known at that moment.
 */
import { useState } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { useBusy } from '#/core/requests/useBusy'
import { mergeById } from '#/core/requests/mergeById'
import { useCurrentUserId } from '#/core/session/currentUser'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import { isGroupChatMissingError } from '#/data/group-chat/groupChatRefusals'
import type {
  GroupChat,
  GroupChatApplication,
  GroupChatMember,
} from '#/data/group-chat/groupChatTypes'
import { loadGroup } from '#/data/group-chat/openRoom'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import type { GroupChatLabels } from '../groupChatLabels'
import { confirm, showFailure, toast } from '#/ui/feedback'

/** One request of each person who is not in the group already. */
function openRequests(applications: GroupChatApplication[], insiders: (string | undefined)[]) {
  // The set starts with the insiders and grows with each request let through; add returns the set,
  // which is truthy, so one expression both keeps and remembers. With insider b, requests from a,
  // a and b leave the first of a. A request without a user id goes by its own id and so is not
  // taken for another anonymous one.
  const known = new Set(insiders)
  return applications.filter(({ userId, id }) => {
    const person = userId ?? `request ${id}`
    return !known.has(person) && known.add(person)
  })
}

const withoutId = <Row extends { id: string }>(rows: Row[], id: string) =>
  rows.filter((row) => row.id !== id)

/** Who is in a group and, for its owner, who wants to be. */
export function useGroupMembers(group: GroupChat, labels: GroupChatLabels) {
  const groupId = group.id
  const me = useCurrentUserId()
  // The user is part of the key, so another account in the same group does not inherit the lists
  // of the one before.
  const key = `${me} ${groupId}`
  const members = useAnswer(() => groupChatApi.getGroupChatMembers(groupId), key)
  const role = group.currentUserRole
  const applications = useAnswer(
    async () => {
      // A notification can lead here before the group is known, and to one that is gone.
      const details = role ? null : await loadGroup(groupId)
      // Anybody but the owner gets an empty list without a request for applications. The rest of
      // the answer is passed on, so a failed load still arrives as a failure and can mark the
      // group as missing.
      if (details && details.data?.currentUserRole !== 'owner') return { ...details, data: [] }
      return groupChatApi.getGroupChatApplications(groupId)
    },
    role === 'member' ? null : key,
  )

  // Reads the store at the time of the call, not the group of the last render, which an async
  // action could hold on to for too long.
  const countNow = () => useGroupChatStore.getState().rooms[groupId]?.group?.memberCount ?? 0
  /** The room follows. Where its record has yet to come, that will know the count. */
  const setCount = (memberCount: number) => {
    // A record without a count reads as 0; one removal would make that -1, which is stored as 0.
    const { rooms, setGroup } = useGroupChatStore.getState()
    const stored = rooms[groupId]?.group
    if (stored) setGroup(groupId, { ...stored, memberCount: Math.max(0, memberCount) })
  }
  const add = (more: GroupChatMember[]) => members.setData((known) => mergeById(known, more))

  const remove = (member: GroupChatMember) =>
    confirm({
      title: labels.removeConfirmTitle,
      content: labels.removeConfirmDescription,
      okText: labels.removeConfirmOk,
      cancelText: labels.cancel,
      danger: true,
      action: async () => {
        // The line can bring the new count before the answer is there.
        const count = countNow()
        const answer = await groupChatApi.removeGroupChatMember(groupId, member.id)
        // On a refusal the list and the count stay untouched, and false tells the confirmation
        // that it failed.
        if (!answer.success) {
          showFailure(answer, labels.operationFailed)
          return false
        }
        members.setData((known) => withoutId(known, member.id))
        // Uses the count from before the request: with 8 then, this stores 7 even if the store has
        // come to say 7 meanwhile. Reading it here would give 6.
        setCount(count - 1)
      },
    })

  const [, during] = useBusy()
  // Holds the id of the request being decided, or '' while there is none; the rows compare their
  // own id with it.
  const [decidedId, setDecidedId] = useState('')
  const decide = (application: GroupChatApplication, decision: 'approve' | 'reject') =>
    during(async () => {
      // Where the request names no user, its own id stands in as the id of the new member.
      const { id, userId = id, name, avatarUrl } = application
      const count = countNow()
      setDecidedId(id)
      const answer = await groupChatApi.reviewGroupChatApplication(groupId, id, decision)
      // Cleared before the answer is examined, so that after a refusal the row can be pressed
      // again.
      setDecidedId('')
      if (!answer.success) return showFailure(answer, labels.operationFailed)
      applications.setData((known) => withoutId(known, id))
      // The join time is this device's clock, as the answer is not read for one. Once the person
      // is in the members, any other request of theirs drops out through openRequests.
      if (decision === 'approve') {
        const joinedAt = new Date().toISOString()
        add([{ id: userId, name, avatarUrl, joinedAt, role: 'member' }])
        setCount(count + 1)
      }
      toast.success(decision === 'approve' ? labels.approveSuccess : labels.rejectSuccess)
    })

  return {
    me,
    members,
    applications: {
      ...applications,
      data:
        applications.data &&
        openRequests(applications.data, [
          me,
          group.ownerId,
          ...(members.data ?? []).map(({ id }) => id),
        ]),
    },
    isMissing: [members, applications].some(({ error }) => isGroupChatMissingError(error)),
    remove,
    decidedId,
    decide,
    /** Invited users count as members at once. */
    addInvited: (invited: GroupChatMember[]) => {
      add(invited)
      setCount(countNow() + invited.length)
    },
  }
}
