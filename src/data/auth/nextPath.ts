import { inAppPath } from '#/core/addresses/safeAddresses'

/** Where to go after signing in: the wanted path when it is one of this app, else the fallback. */
export const nextPath = (wanted: string | null | undefined, fallback: string) =>
  (wanted?.startsWith('/') && inAppPath(wanted)) || fallback
