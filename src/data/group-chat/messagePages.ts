/** The oldest page of messages that was loaded, by group. The backend knows pages by number only. */
const pages = new Map<string, number>()

export const loadedPageOf = (groupId: string) => pages.get(groupId)

export const restoreGroupChatMessagePage = (groupId: string, page: number) =>
  void pages.set(groupId, Math.max(1, page))

export const forgetGroupChatMessagePage = (groupId: string) => void pages.delete(groupId)

export const clearGroupChatMessagePages = () => pages.clear()
