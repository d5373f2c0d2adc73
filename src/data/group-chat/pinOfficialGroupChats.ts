import type { GroupChat } from './groupChatTypes'

/** The platform's own groups first, everything else in the order it had. */
export const pinOfficialGroupChats = (groups: readonly GroupChat[]): GroupChat[] => [
  ...groups.filter(({ isOfficial }) => isOfficial),
  ...groups.filter(({ isOfficial }) => !isOfficial),
]
