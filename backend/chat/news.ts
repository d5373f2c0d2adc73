import type { User } from '../records'
import type { ChatGroup } from './records'

export const invitationTo = (group: ChatGroup, from: User, invitationId: string) => ({
  type: 'group_invitation',
  title: group.name,
  message: `${from.nickname} invites you to “${group.name}”.`,
  relatedUserId: from.id,
  data: {
    groupId: group.id,
    invitationId,
    groupName: group.name,
    groupAvatar: group.avatar,
    isOfficial: group.isOfficial,
  },
})

export const applicationFrom = (group: ChatGroup, user: User) => ({
  type: 'group_application',
  title: `${user.nickname} wants to join`,
  message: `${user.nickname} would like to join “${group.name}”.`,
  relatedUserId: user.id,
  data: { groupId: group.id },
})
