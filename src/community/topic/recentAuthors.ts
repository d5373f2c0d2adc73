import { postAuthor } from '#/data/posts/postAuthor'
import type { CommunityPost } from '#/data/posts/postTypes'

const MOST = 6

/** Who has posted last, each person once. */
export function recentAuthors(posts: CommunityPost[]) {
  const timeOf = ({ createdAt = '' }: CommunityPost) => Date.parse(createdAt) || 0
  const authors = new Map<string, ReturnType<typeof postAuthor>>()
  for (const post of [...posts].sort((a, b) => timeOf(b) - timeOf(a))) {
    const author = postAuthor(post)
    const key = author.id || post.author?.username || String(post.id)
    if (!authors.has(key)) authors.set(key, author)
    if (authors.size === MOST) break
  }
  return [...authors].map(([key, author]) => ({ key, ...author }))
}
