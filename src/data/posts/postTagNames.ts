import type { CommunityPost } from './postTypes'

/** The names of a post's tags, whichever way a list sends them. */
export const postTagNames = ({ tags }: CommunityPost): string[] =>
  (tags ?? [])
    .map((tag) => (typeof tag === 'string' ? tag : tag?.name))
    .filter((name): name is string => Boolean(name))
