import { localePath } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'

/** Query keys of a user's page: whose it is, and that another screen led there. */
export const PROFILE_TARGET_QUERY_KEY = 'uid'
export const PROFILE_ENTRY_QUERY_KEY = 'profileEntry'
export const PROFILE_ENTRY_QUERY_VALUE = '1'

export const PERSONAL_TAB_QUERY_KEY = 'tab'
const personalTabs = ['works', 'favorites', 'history'] as const
export type PersonalTab = (typeof personalTabs)[number]

/** The tab of the personal page that an address names. */
export const parsePersonalTabParam = (value?: string | null): PersonalTab =>
  personalTabs.find((tab) => tab === value) ?? 'works'

/** Whose page an address shows, from its "uid"; "" when it names nobody. */
export const resolvePublicUserId = normalizeIdText

/** `buildPublicUserPath('en', 42, { subPath: '/following' })` is "/en/personal/user/following?uid=42". */
export function buildPublicUserPath(
  locale: string,
  userId: unknown,
  { subPath = '', query = {} }: { subPath?: string; query?: Record<string, string> } = {},
): string {
  const id = normalizeIdText(userId)
  const search = new URLSearchParams(query)
  if (id) search.set(PROFILE_TARGET_QUERY_KEY, id)
  const text = search.toString()
  return localePath(locale, `/personal/user${subPath}`) + (text && `?${text}`)
}

/** The page of a user as seen by another: one's own id leads to the own personal page. */
export function buildUserProfilePath(locale: string, targetId: unknown, ownId: unknown): string {
  const target = normalizeIdText(targetId)
  const query = { [PROFILE_ENTRY_QUERY_KEY]: PROFILE_ENTRY_QUERY_VALUE }
  if (!target || target === normalizeIdText(ownId)) {
    return `${localePath(locale, '/personal')}?${new URLSearchParams(query)}`
  }
  return buildPublicUserPath(locale, target, { query })
}
