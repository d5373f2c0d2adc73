/*
 * Shapes a comment for the client, with its author, its counts and whether the viewer likes it.
 */
import type { Call } from '../context'
import { repliesTo } from '../community/comments'
import { iso } from '../envelope'
import { type Comment, countOf } from '../records'
import { personView } from './user'

export function commentView(c: Call, comment: Comment) {
  const { records, me } = c.var
  // Can be undefined, in which case userID still names the author; a visitor who is not signed in
  // gets isLiked false.
  const author = records.users.get(comment.authorId)
  return {
    id: comment.id,
    content: comment.content,
    author: author && personView(c, author),
    userID: comment.authorId,
    createdAt: iso(comment.createdAt),
    likesCount: countOf(comment.likes),
    isLiked: me !== null && comment.likes.by.has(me.id),
    repliesCount: repliesTo(records, comment.id).length,
    parentCommentID: comment.parentId,
  }
}
