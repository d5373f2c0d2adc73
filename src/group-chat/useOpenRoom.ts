import { useState } from 'react'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'

export type GroupSettingsTab = 'members' | 'applications'

interface Settings {
  tab: GroupSettingsTab
  isShown: boolean
  /** How often the address has asked for them: each time there is news, which they have to read. */
  askedFor: number
}

/**
 * The room that the address names, and its settings. Those stay mounted behind the room once they
 * have been opened, so that the way back to them needs no request.
 */
export function useOpenRoom(groupId: string | null, settingsTab: GroupSettingsTab | null) {
  /** The group as the list knew it when it was opened. */
  const [known, setKnown] = useState<GroupChat | null>(null)
  const [settings, setSettings] = useState<Settings | null>(null)
  const [isMissing, setIsMissing] = useState(false)

  const [seen, setSeen] = useState<{ groupId: string | null; settingsTab: typeof settingsTab }>({
    groupId: null,
    settingsTab: null,
  })
  if (seen.groupId !== groupId || seen.settingsTab !== settingsTab) {
    setSeen({ groupId, settingsTab })
    if (seen.groupId !== groupId) {
      setIsMissing(false)
      setSettings(null)
    }
    if (groupId && settingsTab) {
      setSettings((now) => ({
        tab: settingsTab,
        isShown: true,
        askedFor: (now?.askedFor ?? 0) + 1,
      }))
    }
  }

  return {
    group: groupId && (known?.id === groupId ? known : { id: groupId, name: '' }),
    settings,
    isMissing,
    setKnown,
    setIsMissing: () => setIsMissing(true),
    showSettings: () =>
      setSettings((now) => ({ tab: 'members', isShown: true, askedFor: now?.askedFor ?? 0 })),
    hideSettings: () => setSettings((now) => now && { ...now, isShown: false }),
    dropSettings: () => setSettings(null),
  }
}
