import type { SessionUser } from '#/core/session/useUserStore'

type EmailFields = Pick<SessionUser, 'email' | 'emailVerified' | 'emailVerifiedAt'>

const isFilled = (value: unknown) => String(value ?? '').trim() !== ''

export const isUserEmailVerified = (user: EmailFields | null | undefined): boolean =>
  isFilled(user?.email) && (user?.emailVerified === true || isFilled(user?.emailVerifiedAt))
