import { create } from 'zustand'

interface GroupChatState {
  /** The group whose room is open. */
  viewingGroupId: string | null
  unreadCount: number
}

export const useGroupChatStore = create<GroupChatState>()(() => ({
  viewingGroupId: null,
  unreadCount: 0,
}))
