import type { CommentItem } from './commentItem'

/** A new tree in which the comment with this id is changed, however deep it stands. */
const changeInTree = (
  tree: CommentItem[],
  id: string,
  change: (comment: CommentItem) => Partial<CommentItem>,
): CommentItem[] =>
  tree.map((comment) => {
    if (comment.id === id) return { ...comment, ...change(comment) }
    if (!comment.replies.length) return comment
    return { ...comment, replies: changeInTree(comment.replies, id, change) }
  })

/** Puts a reply last; one with the same id makes way for it. */
export const appendReplyInTree = (tree: CommentItem[], parentId: string, reply: CommentItem) =>
  changeInTree(tree, parentId, ({ replies, replyCount }) => {
    const all = [...replies.filter(({ id }) => id !== reply.id), reply]
    // Counted on top: else one that is not shown yet would be out of reach.
    return { replies: all, replyCount: replyCount + all.length - replies.length }
  })

/** One that the server has not named is known by its words. */
const isSame = (known: CommentItem, loaded: CommentItem) =>
  known.id === loaded.id ||
  (known.isLocal && known.authorId === loaded.authorId && known.content === loaded.content)

/** Puts a page of replies in its place; what has been written since then stays behind it. */
export const insertRepliesInTree = (
  tree: CommentItem[],
  id: string,
  place: number,
  loaded: CommentItem[],
) =>
  changeInTree(tree, id, ({ replies, replyCount }) => {
    const others = replies.filter((known) => !loaded.some((reply) => isSame(known, reply)))
    // One that is shown already may have been liked while the page was on its way.
    const page = loaded.map((reply) => ({
      ...(replies.find(({ id }) => id === reply.id) ?? reply),
      isAdded: false,
    }))
    const all = [...others.slice(0, place), ...page, ...others.slice(place)]
    return { replies: all, replyCount: Math.max(replyCount, all.length) }
  })

export const updateCommentLikeInTree = (
  tree: CommentItem[],
  id: string,
  patch: Partial<CommentItem>,
) => changeInTree(tree, id, () => patch)

export function findCommentInTree(tree: CommentItem[], id: string): CommentItem | undefined {
  for (const comment of tree) {
    const found = comment.id === id ? comment : findCommentInTree(comment.replies, id)
    if (found) return found
  }
}

/** Threads have two levels: who answers a reply writes under its comment and says whom it is for. */
export function resolveReplyTarget(tree: CommentItem[], targetId: string | null | undefined) {
  if (!targetId) return { parentId: null, mention: '' }
  const isTarget = ({ id }: CommentItem) => id === targetId
  const parent = tree.find((comment) => isTarget(comment) || comment.replies.some(isTarget))
  const name = parent?.replies.find(isTarget)?.author.trim()
  return { parentId: parent?.id ?? targetId, mention: name ? `@${name} ` : '' }
}
