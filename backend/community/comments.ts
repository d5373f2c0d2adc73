/*
 * Stores comments on posts and works in one map and finds them again by filtering it, either by
 * subject or by the comment they answer. Adding one checks the sign-in, the text and the answered
 * comment before anything is written, so a refusal leaves no trace. After storing it, one person
 * is notified: the author of the answered comment, or else the owner of the subject.
 */
import type { Call } from '../context'
import { Refusal } from '../envelope'
import { notify } from '../notify'
import { type Comment, type Records, tally } from '../records'
import { bodyOf, requiredText, signedIn, textOf } from '../request'

export const commentsOn = (records: Records, subject: Comment['subject']) =>
  [...records.comments.values()].filter((comment) => comment.subject === subject)

export const repliesTo = (records: Records, id: string) =>
  [...records.comments.values()].filter((comment) => comment.parentId === id)

/** Writes what the body says under the post or work, and tells whoever it concerns. */
export async function addComment(
  c: Call,
  subject: Comment['subject'],
  owner: { id: string; target: string; contentType: 'image' | 'video' },
) {
  const { records } = c.var
  const me = signedIn(c)
  const body = await bodyOf(c)
  const content = requiredText(body.content, 'Please write something first', 5000)
  const asked = textOf(body.parentCommentID)
  const parent = asked ? records.comments.get(asked) : null
  // Null means that no parent was asked for and passes; undefined means an id that is not found. A
  // parent under another subject is refused too, so a thread cannot span two subjects.
  if (parent === undefined || (parent && parent.subject !== subject)) {
    throw new Refusal(404, 'The comment you answer is gone')
  }
  const comment: Comment = {
    id: records.newId(),
    subject,
    authorId: me.id,
    content,
    createdAt: records.clock.now(),
    // Threads have two levels: an answer to an answer joins the same thread.
    parentId: parent ? (parent.parentId ?? parent.id) : null,
    likes: tally(),
  }
  records.comments.set(comment.id, comment)
  const about = { relatedUserId: me.id, targetId: owner.target, contentType: owner.contentType }
  // The author of the comment actually answered is told, even when parentId points to the start of
  // the thread.
  if (parent) {
    notify(records, parent.authorId, {
      type: 'reply',
      title: `${me.nickname} answered you`,
      message: content,
      ...about,
    })
  } else {
    notify(records, owner.id, {
      type: 'comment',
      title: `${me.nickname} commented`,
      message: content,
      ...about,
    })
  }
  return comment
}
