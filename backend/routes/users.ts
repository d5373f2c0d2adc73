/*
 * Serves accounts and profiles, and what a person has posted, saved and followed. Private routes
 * get their person from signedIn or ownAccount, while search, recommendations and profiles leave
 * closed accounts out. The time of saving is kept in the marks of each post or generation, so the
 * saved lists are worked out from those on each request.
 */
import { Hono } from 'hono'
import { closeAccount } from '../accounts'
import type { Api, Call } from '../context'
import { iso, list, ok, Refusal } from '../envelope'
import { mimeTypeOf, ownPath } from '../media'
import { isPassword } from '../passwords'
import { feed, newestFirst } from '../community/posts'
import type { Tally, User } from '../records'
import { bodyOf, found, requiredText, signedIn, textOf } from '../request'
import { galleryItemView } from '../views/galleryItem'
import { postView } from '../views/post'
import { followersOf, profileView } from '../views/profile'
import { authorView, personView, sessionUserView } from '../views/user'

export const users = new Hono<Api>()

users.get('/users/me', (c) => ok(c, sessionUserView(c, signedIn(c))))

users.delete('/users/me', async (c) => {
  const me = signedIn(c)
  // Being signed in is not enough to close an account: the password must match the stored hash
  // before closeAccount runs.
  if (!isPassword(textOf((await bodyOf(c)).password), me.passwordHash)) {
    throw new Refusal(400, 'The password is wrong')
  }
  closeAccount(c.var.records, me)
  return ok(c)
})

/** Only the owner reads what belongs to the account alone. */
function ownAccount(c: Call, id: string) {
  const me = signedIn(c)
  // The word me is accepted in place of the person's own id.
  if (id !== me.id && id !== 'me') throw new Refusal(403, 'This account belongs to somebody else')
  return me
}

users.put('/users/:id', async (c) => {
  const me = ownAccount(c, c.req.param('id'))
  const body = await bodyOf(c)
  // Testing with in keeps a missing field apart from an empty one: without bio in the body the old
  // text stays, while an empty bio replaces it.
  if ('nickname' in body) me.nickname = requiredText(body.nickname, 'Please enter a name', 40)
  if ('bio' in body) {
    // Trimmed before it is measured, so 300 characters with blanks around them still fit.
    const bio = textOf(body.bio).trim()
    if (bio.length > 300) throw new Refusal(400, 'Please use at most 300 characters')
    me.bio = bio
  }
  if ('avatar' in body) {
    const avatar = ownPath(c, textOf(body.avatar))
    // Only a path starting with a slash has its type checked, and it must be an image. An empty
    // result from ownPath is refused in any case.
    const isOther = avatar.startsWith('/') && !mimeTypeOf(avatar).startsWith('image/')
    if (!avatar || isOther) throw new Refusal(400, 'This picture cannot be used')
    me.avatar = avatar
  }
  if ('preferredLanguage' in body)
    me.preferredLanguage = textOf(body.preferredLanguage).slice(0, 10)
  if ('preferredCountry' in body) me.preferredCountry = textOf(body.preferredCountry).slice(0, 10)
  return ok(c, sessionUserView(c, me))
})

const activeUsers = (c: Call) => [...c.var.records.users.values()].filter((user) => !user.closed)

users.get('/users/search', (c) => {
  // A blank keyword becomes empty text, which counts as false below, so nobody is found. Without
  // that test, includes would match everybody.
  const wanted = (c.req.query('keyword') ?? '').trim().toLowerCase()
  const rows = activeUsers(c).filter(
    (user) =>
      wanted && [user.username, user.nickname].some((name) => name.toLowerCase().includes(wanted)),
  )
  return list(c, rows, (user) => personView(c, user))
})

users.get('/users/recommend', (c) => {
  // Leaving oneself out compares objects, not ids, so c.var.me must be the very object held in the
  // records. For a guest nobody is left out.
  const rows = activeUsers(c)
    .filter((user) => user !== c.var.me)
    .sort((a, b) => followersOf(c, b) - followersOf(c, a))
  return list(c, rows, (user) => ({
    ...authorView(c, user),
    bio: user.bio,
    followersCount: followersOf(c, user),
  }))
})

users.get('/users/me/posts', (c) => {
  const me = signedIn(c)
  // Starts from all posts instead of publicPosts, so people see their own private ones too.
  return feed(
    c,
    newestFirst(c.var.records.posts.values()).filter((post) => post.authorId === me.id),
  )
})

/**
 * When this person set the mark, or 0 if they did not.
 */
const since = (marks: Tally, user: User) => marks.by.get(user.id) ?? 0

users.get('/users/me/favorites/all', (c) => {
  const me = signedIn(c)
  const { posts, generations } = c.var.records
  const rows = [
    ...[...posts.values()].map((post) => ({
      at: since(post.favorites, me),
      // A function, so the view is built only for rows that survive the filter and not for each
      // post in the records.
      view: () => ({ kind: 'post', post: postView(c, post) }),
    })),
    ...[...generations.values()].map((work) => ({
      at: since(work.favorites, me),
      view: () => ({ kind: 'gallery', gallery: galleryItemView(c, work) }),
    })),
  ]
  // Posts and gallery works are merged by the time they were saved: a post saved at 50 comes after
  // a work saved at 80, and one with 0 drops out.
  const saved = rows.filter(({ at }) => at > 0).sort((a, b) => b.at - a.at)
  return list(c, saved, ({ at, view }) => ({ favoritedAt: iso(at), ...view() }))
})

users.get('/users/:id/favorites', (c) => {
  const me = ownAccount(c, c.req.param('id'))
  const saved = [...c.var.records.posts.values()].filter((post) => post.favorites.by.has(me.id))
  // Ordered by when the person saved them, not by when they were posted.
  return feed(
    c,
    saved.sort((a, b) => since(b.favorites, me) - since(a.favorites, me)),
    'postid',
  )
})

users.get('/users/:id/following', (c) => {
  const { records, me } = c.var
  const user = found(c.req.param('id') === 'me' ? me : records.users.get(c.req.param('id')), 'User')
  // Each entry is a pair of user id and time, and the comparison takes the times. The spread
  // copies them, so the stored order stays as it is.
  const rows = [...user.following].sort(([, a], [, b]) => b - a)
  return list(c, rows, ([id, at]) => {
    // Somebody followed may be gone from the records; the row then remains, and JSON leaves out
    // its undefined following.
    const other = records.users.get(id)
    return {
      id: `${user.id}-${id}`,
      followingId: id,
      createdAt: iso(at),
      following: other && authorView(c, other),
    }
  })
})

users.get('/user-profiles/me', (c) => ok(c, profileView(c, signedIn(c))))

users.get('/user-profiles/:id', (c) => {
  const user = c.var.records.users.get(c.req.param('id'))
  // An unknown or closed account is answered with null and not with a refusal.
  return ok(c, user && !user.closed ? profileView(c, user) : null)
})
