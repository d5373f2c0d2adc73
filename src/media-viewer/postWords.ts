import type { CommunityPost } from '#/data/posts/postTypes'

/** The heading and the text of a post; a caption's first line stands in for a missing title. */
export function postWords(post: CommunityPost): { heading?: string; text: string } {
  const { heading, text } = readWords(post)
  // Many posts say the same in both.
  return { heading, text: text === heading ? '' : text }
}

function readWords(post: CommunityPost): { heading?: string; text: string } {
  const [title, content, caption] = [post.title, post.content, post.caption].map((text) =>
    String(text ?? '').trim(),
  ) as [string, string, string]
  if (title) return { heading: title, text: content || caption }
  if (!caption) return { text: content }
  const [first = '', ...rest] = caption.split('\n')
  return { heading: first.trim(), text: rest.join('\n').trim() || content }
}
