/*
 * Gives the demo account a past on top of records that already hold users, works and posts. It
 * turns one of its jobs into a failed one, spreads its likes and favorites over other people's
 * work, fills its file list and writes notifications about its posts. Times are counted back from
 * the start of the clock, so the order of events does not depend on when the seeding runs.
 */
import { userByName } from '../accounts'
import { manifest, mimeTypeOf } from '../media'
import { notify } from '../notify'
import { newestFirst } from '../community/posts'
import { randomOf } from '../random'
import type { Generation, Post, Records } from '../records'
import { demo } from './people'

const hour = 3_600_000

/** What the demo account finds when it comes back: news, coins with a past, a job that went wrong. */
export function seedVisits(records: Records) {
  const me = userByName(records, demo.username)
  if (!me) return
  const random = randomOf(31)
  const people = [...records.users.values()].filter((user) => user !== me)
  const works = newestFirst(records.generations.values()).filter((work) => work.userId === me.id)
  const posts = newestFirst(records.posts.values()).filter((post) => post.authorId === me.id)

  // The second newest work, if there is one; its media go too, since a failed job has nothing to
  // show.
  const failed = works[1]
  if (failed) {
    failed.status = 'failed'
    failed.errorMessage = 'The model was overloaded. Your coins are back.'
    failed.media = []
  }

  // Holds the objects themselves, not their ids, so posts and generations fit in one set without
  // their ids clashing.
  const own = new Set<Generation | Post>([...works, ...posts])
  const others = [...records.posts.values(), ...records.generations.values()].filter(
    (work) => !own.has(work),
  )
  // Places 3, 10, 17, 24 and so on get a like, and the odd ones among them (3, 17, 31) a favorite
  // as well.
  others.forEach((work, place) => {
    if (place % 7 !== 3) return
    const when = records.clock.start - place * hour
    work.likes.by.set(me.id, when)
    if (place % 2) work.favorites.by.set(me.id, when)
  })
  manifest.faces.slice(0, 12).forEach(({ file }, place) => {
    const id = records.newId()
    records.files.set(id, {
      id,
      userId: me.id,
      path: `/media/${file}`,
      fileName: file.replace(/^.*\//, 'portrait-'),
      mimeType: mimeTypeOf(file),
      createdAt: records.clock.start - (place + 1) * 31 * hour,
      moderation: 'approved',
      moderationReason: '',
    })
  })

  // Runs on across the posts, so each notification is older than the one written before it.
  let age = 0.2 * hour
  for (const post of posts.slice(0, 12)) {
    const contentType = post.contentType === 'video' ? 'video' : 'image'
    for (const type of ['like', 'favorite', 'follow', 'like'].slice(0, random.whole(1, 4))) {
      const who = random.pick(people)
      const about = { relatedUserId: who.id, targetId: type === 'follow' ? who.id : post.id }
      const title = {
        like: `${who.nickname} likes your post`,
        favorite: `${who.nickname} saved your post`,
        follow: 'A new follower',
      }[type] as string
      const message = type === 'follow' ? `${who.nickname} follows you now` : post.caption
      notify(records, me.id, {
        type,
        title,
        message,
        ...about,
        ...(type !== 'follow' && { contentType }),
      })
      // The new notification is fetched back as the last value of the map, which relies on notify
      // adding it at the end. Its time is then moved into the past, and it counts as read once it
      // is more than nine hours old.
      const news = [...records.notifications.values()].at(-1)
      at(news, records.clock.start - age)
      if (news) news.isRead = age > 9 * hour
      age += random.whole(20, 300) * 60_000
    }
  }
  notify(records, me.id, {
    type: 'system',
    title: 'New: bring a photo to life',
    message: 'One photo, one tap, five seconds of wind. Try it on the creation page.',
  })
}

function at(record: { createdAt: number } | undefined, time: number) {
  if (record) record.createdAt = Math.trunc(time)
}
