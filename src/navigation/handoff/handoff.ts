import { safeSession } from '#/core/safeStorage'
import { ownerId } from '#/core/session/currentUser'
import { ownKey } from '#/core/session/ownStorage'

const VALID_MS = 5 * 60_000

/** Whether people still expect to find it. */
export const isRecent = ({ savedAt }: { savedAt: number }) => Date.now() - savedAt <= VALID_MS

/**
 * What a screen leaves behind so that coming back finds it as it was. It is kept in memory, and
 * stored only when the page itself goes: for a long list that takes a phone half a second, which
 * nobody waits for then. Who signs in finds what they left as a guest, and nobody what another left.
 */
export function createHandoff<T extends { savedAt: number }>(storageKey: string) {
  let kept: { record: T; key: string } | null = null
  const keys = () => [ownKey(storageKey), storageKey]
  const ownKept = () => (kept && keys().includes(kept.key) ? kept : null)
  const store = () => {
    const own = ownKept()
    if (own) safeSession.setJson(own.key, own.record)
  }
  return {
    save(record: T) {
      // A page whose session has ended still shows what its person has liked.
      kept = { record, key: ownKey(storageKey, ownerId()) }
      window.addEventListener('pagehide', store, { once: true })
    },
    /** The record, unless there is none or it is older than five minutes. */
    read(): T | null {
      const stored = () => keys().map(safeSession.getJson).find(Boolean) as T | undefined
      const record = ownKept()?.record ?? stored()
      return record && isRecent(record) ? record : null
    },
    clear() {
      kept = null
      keys().forEach(safeSession.remove)
    },
  }
}

/**
 * The scroll offset of a container. The recorded value counts beside the present one, since a
 * container that is being left may already have lost its content.
 */
export function createScrollMemory() {
  let container: Element | null = null
  let recorded = 0
  return {
    /** A new container is where it is; one that has gone keeps its last place. */
    register(element: Element | null) {
      container = element
      if (element) recorded = element.scrollTop
    },
    record(offset: number) {
      recorded = Math.max(offset, 0)
    },
    offset: () => Math.max(recorded, container?.scrollTop ?? 0),
  }
}
