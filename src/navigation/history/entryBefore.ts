/**
 * The entry so many steps back in the tab's history: undefined for one of another host or none at
 * all, null where the web view is too old to tell.
 */
export function entryBefore(steps = 1): NavigationHistoryEntry | null | undefined {
  const navigation = window.navigation as Navigation | undefined
  const index = navigation?.currentEntry?.index ?? -1
  return navigation && index >= 0 ? navigation.entries()[index - steps] : null
}
