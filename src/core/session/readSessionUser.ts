import { recordReader } from '#/core/readRecord'
import type { SessionUser } from './useUserStore'

export const readSessionUser = recordReader<SessionUser>({
  texts: [
    'username',
    'nickname',
    'email',
    'emailVerifiedAt',
    'bio',
    'identifier',
    'introduction',
    'preferredCountry',
    'preferredLanguage',
  ],
  addresses: ['avatar'],
})
