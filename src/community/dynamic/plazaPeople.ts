import { normalizeIdText } from '#/core/normalizeIdText'
import type { HomepageStarGroup } from '#/data/homepage/homepageApi'
import type { PostAuthor } from '#/data/posts/postTypes'
import { followedPerson, type FollowingRow } from '#/data/users/following'
import { tagLabel } from './plazaItem'

export interface PlazaUser {
  id: string
  name: string
  avatar: string
}

/** People who stand out in one topic. */
export interface StarCategory {
  id: string
  label: string
  users: PlazaUser[]
}

const MOST_FOLLOWING = 10

export const toFollowedUsers = (rows: FollowingRow[] | null): PlazaUser[] =>
  (rows ?? [])
    .map(followedPerson)
    .filter(({ id }) => id)
    .slice(0, MOST_FOLLOWING)
    .map(({ id, name, avatar }) => ({ id, name, avatar }))

const toStar = ({ id, nickname, username, avatar }: PostAuthor): PlazaUser => ({
  id: normalizeIdText(id),
  name: nickname || username || '-',
  avatar: avatar || '',
})

/** Topics without a name of their own, or without people, are no loss to the others. */
export const toStarCategories = (
  groups: HomepageStarGroup[] | null,
  locale: string,
): StarCategory[] =>
  (groups ?? []).flatMap(({ hashtag, users }) =>
    hashtag && users?.length
      ? {
          id: normalizeIdText(hashtag.id),
          label: tagLabel(hashtag, locale) || 'Stars',
          users: users.map(toStar),
        }
      : [],
  )
