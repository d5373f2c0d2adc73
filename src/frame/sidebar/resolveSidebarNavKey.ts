import { getPathnameFromAppHref, getSidebarPrimaryNavKey } from '#/navigation/paths/appPaths'

function decoded(value: string): string {
  try {
    return decodeURIComponent(value)
  } catch {
    return value
  }
}

/** The main destination that an address belongs to; a media viewer belongs to where it was opened. */
export function resolveSidebarNavKey(path: string, query: URLSearchParams): string {
  const key = getSidebarPrimaryNavKey(path)
  if (key !== 'media-viewer') return key
  const source = query.get('source') ?? ''
  if (source.startsWith('personal-') || source === 'user-public-works') return 'personal'
  const backTo = query.get('backTo')
  return backTo ? getSidebarPrimaryNavKey(getPathnameFromAppHref(decoded(backTo))) : key
}
