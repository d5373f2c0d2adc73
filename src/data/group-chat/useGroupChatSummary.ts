import { create } from 'zustand'

/**
 * What every page asks of the group chats: bell and profile links do without the rooms, whose code
 * comes later. `useGroupChatStore` keeps it up to date.
 */
export const useGroupChatSummary = create<{ unreadCount: number; viewingGroupId: string | null }>()(
  () => ({ unreadCount: 0, viewingGroupId: null }),
)
