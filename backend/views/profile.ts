/*
 * Builds a profile from the user and a walk over all posts and users in the records, so its counts
 * are computed anew on each call.
 */
import type { Call } from '../context'
import { countOf, type User } from '../records'
import { authorView, sessionUserView } from './user'

export const followersOf = (c: Call, user: User) =>
  user.otherFollowers +
  [...c.var.records.users.values()].filter((other) => other.following.has(user.id)).length

/** The profile has an id of its own; the account's is `userID`. Only the owner reads the private fields. */
export function profileView(c: Call, user: User) {
  // Strangers get counts of public posts alone. The owner is recognised by object identity, so
  // user must be the very object held in c.var.me.
  const posts = [...c.var.records.posts.values()].filter(
    (post) => post.authorId === user.id && (post.visibility === 'public' || user === c.var.me),
  )
  const likesOn = (moving: boolean) =>
    posts
      .filter((post) => (post.contentType === 'video') === moving)
      .reduce((sum, post) => sum + countOf(post.likes), 0)
  // Both spreads bring the account's id, so the profile's id has to come after them.
  return {
    ...authorView(c, user),
    bio: user.bio,
    introduction: user.bio,
    ...(user === c.var.me && sessionUserView(c, user)),
    id: user.profileId,
    userID: user.id,
    followersCount: followersOf(c, user),
    followingCount: user.following.size,
    postsCount: posts.length,
    photoLikeCount: likesOn(false),
    videoLikeCount: likesOn(true),
  }
}
