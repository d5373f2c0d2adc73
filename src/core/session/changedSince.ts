import { useUserStore, type SessionUser } from './useUserStore'

/**
 * What has been changed about the signed-in user since they were `before`: newer than the answer to
 * a question that was asked then, and to be laid over it.
 */
export function changedSince(before: SessionUser | null): Partial<SessionUser> {
  const then = new Map<string, unknown>(Object.entries(before ?? {}))
  const now = Object.entries(useUserStore.getState().user ?? {})
  return Object.fromEntries(now.filter(([name, value]) => value !== then.get(name)))
}
