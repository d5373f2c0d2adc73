import { safeLocal } from '#/core/safeStorage'

const STORAGE_KEY = 'mivoai_invite_code'

const normalize = (code: string | null | undefined) => (code ?? '').trim().slice(0, 16)

/** Remembers who invited this visitor; an empty code never forgets the one before. */
export function persistInviteCode(code: string | null | undefined): string {
  const kept = normalize(code)
  if (kept) safeLocal.set(STORAGE_KEY, kept)
  return kept
}

export const persistInviteCodeFromLocationSearch = (search = window.location.search) =>
  persistInviteCode(new URLSearchParams(search).get('inviteCode'))

export const readStoredInviteCode = () => normalize(safeLocal.get(STORAGE_KEY))
