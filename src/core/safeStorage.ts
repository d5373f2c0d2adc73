import type { StorageValue } from 'zustand/middleware'
import { isRecord } from './isRecord'

/**
 * Web storage that never throws: a browser that refuses it, a full one and one without a window
 * all count as empty.
 */
function guarded(open: () => Storage) {
  const attempt = <T>(run: (storage: Storage) => T, otherwise: T): T => {
    try {
      return run(open())
    } catch {
      return otherwise
    }
  }
  return {
    get: (key: string) => attempt<string | null>((storage) => storage.getItem(key), null),
    /** Whether it has been stored, like `setJson`. */
    set: (key: string, value: string) =>
      attempt((storage) => {
        storage.setItem(key, value)
        return true
      }, false),
    remove: (key: string) => attempt((storage) => storage.removeItem(key), undefined),
    /** Whether any key begins so. */
    hasAny: (start: string) =>
      attempt((storage) => Object.keys(storage).some((key) => key.startsWith(start)), false),
    /** Removes all that is kept for one person: it has their id in its key, as `ownKey` writes it. */
    removeOf: (userId: string) =>
      attempt((storage) => {
        for (const key of userId ? Object.keys(storage) : []) {
          if (`${key}_`.replace(/:/g, '_').includes(`_${userId}_`)) storage.removeItem(key)
        }
      }, undefined),
    /** The stored JSON value, or null when there is none that can be read. */
    getJson: (key: string) =>
      attempt<unknown>((storage) => JSON.parse(storage.getItem(key) ?? 'null'), null),
    setJson: (key: string, value: unknown) =>
      attempt((storage) => {
        storage.setItem(key, JSON.stringify(value))
        return true
      }, false),
  }
}

export const safeLocal = guarded(() => window.localStorage)
export const safeSession = guarded(() => window.sessionStorage)

/** For `persist`: a record that is broken or of another version counts as none, so restoring always finishes. */
export function safeStorage<S>() {
  return {
    getItem(name: string): StorageValue<S> | null {
      const stored = safeLocal.getJson(name)
      if (!isRecord(stored) || !isRecord(stored.state)) return null
      if (typeof stored.version === 'number' && stored.version !== 0) return null
      return stored as unknown as StorageValue<S>
    },
    setItem: (name: string, value: StorageValue<S>) => safeLocal.setJson(name, value),
    removeItem: (name: string) => safeLocal.remove(name),
  }
}
