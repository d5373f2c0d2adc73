/*
 * Fills the notification lists of two accounts and leaves requests and invitations pending in some
 * chat groups. Each notification goes through notify and then gets its age and read mark, with
 * times counted back from the start of the records' clock. People, groups and posts have to be in
 * the records already, because names, targets and captions are taken from them. In the groups one
 * counter numbers the requests and dates both them and the notifications about them.
 */
import { userByName } from '../accounts'
import { applicationFrom, invitationTo } from '../chat/news'
import type { ChatRequest } from '../chat/records'
import { notify } from '../notify'
import type { Notification, Records, User } from '../records'
import { busiest } from './groups'
import { demo } from './people'

const minute = 60_000

/**
 * Taken from the third parameter of notify, so the entries below stop compiling when notify asks
 * for something else.
 */
type News = Parameters<typeof notify>[2]

/** One notification of every kind for the demo account, and more than anybody reads for the busiest person. */
export function seedNews(records: Records) {
  // Both accounts are asserted to exist. Without them the code throws at the first use of an id,
  // so the people have to be seeded first.
  const { start } = records.clock
  const me = userByName(records, demo.username)!
  const busy = userByName(records, busiest)!
  const people = [...records.users.values()].filter((user) => user !== me && user !== busy)
  // Overwrites the date and read mark on the object that notify returns. When notify returns
  // nothing, the values land on a throwaway object and the call has no further effect.
  const tell = (user: User, minutesAgo: number, isRead: boolean, news: News) =>
    Object.assign(notify(records, user.id, news) ?? {}, {
      createdAt: start - Math.trunc(minutesAgo * minute),
      isRead,
    } satisfies Partial<Notification>)

  const posts = [...records.posts.values()]
  const own = posts.filter(({ authorId }) => authorId === me.id)
  // Every fifth person is used so that the turns show different faces; turn 4 is people[20]. A
  // clip or post that wasn't found arrives as undefined, which brings in the default, one of the
  // demo account's own posts. Without own posts the index is NaN, the post undefined and targetId
  // an empty string.
  const about = (turn: number, post = own[turn % own.length]) => ({
    relatedUserId: people[turn * 5]!.id,
    targetId: post?.id ?? '',
    contentType: post?.contentType === 'video' ? ('video' as const) : ('image' as const),
  })
  const name = (turn: number) => people[turn * 5]!.nickname
  const clip = own.find(({ contentType }) => contentType === 'video')
  // Place 15 is the person whom about(3) and name(3) pick, so the update names the author of the
  // post it points to.
  const others = posts.filter(({ authorId }) => authorId === people[15]!.id)

  // The order counts: the place in this list decides the age and whether the entry is already
  // read.
  const kinds: News[] = [
    { type: 'comment', title: `${name(1)} commented`, message: 'The colours!!', ...about(1) },
    { type: 'reply', title: `${name(2)} answered you`, message: 'Now I see it too.', ...about(2) },
    {
      type: 'video_comment',
      title: `${name(4)} commented on your video`,
      message: 'Watched it five times. Where does the bird go?',
      ...about(4, clip),
    },
    {
      type: 'author_update',
      title: `${name(3)} posted something new`,
      message: others[0]?.caption ?? '',
      ...about(3, others[0]),
    },
    {
      type: 'work_approved',
      title: 'Your work is online',
      message: own[3]?.caption ?? '',
      ...about(3),
      relatedUserId: undefined,
    },
    {
      type: 'ai_complete',
      title: 'Your picture is ready',
      message: 'Have a look at your records.',
    },
    { type: 'recharge_success', title: 'Coins have arrived', message: '2,200 coins were added.' },
    { type: 'checkin_success', title: 'Checked in', message: 'Three coins for day one.' },
    {
      type: 'sign_in',
      title: 'Your coins are waiting',
      message: 'Check in today to keep your streak.',
    },
    {
      type: 'use_same',
      title: 'Your prompt goes places',
      message: `${name(5)} made a picture with the same settings as yours.`,
    },
    { type: 'interaction', title: 'Busy week', message: 'Your works were seen 1,204 times.' },
    {
      type: 'creator',
      title: 'You are a rising creator',
      message: 'Place 17 this week. Keep going!',
    },
    {
      type: 'support_reply',
      title: 'We answered your feedback',
      message: 'Thanks for the hint about the save button.\nIt is larger now.',
    },
  ]
  // The first is 25 minutes old and each further one 170 minutes older, so the entry at place 2 is
  // 365 minutes old. Places 0 to 4 stay unread.
  kinds.forEach((news, turn) => tell(me, 25 + turn * 170, turn > 4, news))

  // Shared by all groups, so request ids run on from 7001 without repeating, and each request is
  // 13 minutes older than the one before.
  let asked = 0
  const ask = (user: User): ChatRequest => ({
    id: String(7000 + ++asked),
    userId: user.id,
    createdAt: start - asked * 13 * minute,
    status: 'pending',
  })
  for (const group of records.chatGroups.values()) {
    const owner = records.users.get(group.ownerId)!
    if (owner === me) {
      // At most three people who aren't members yet apply to each group of the demo account; a
      // group that already holds everybody gets none.
      for (const user of people.filter(({ id }) => !group.members.has(id)).slice(0, 3)) {
        // The request has to be made before tell is called, because ask raises the counter that
        // dates the notification. The second request is 26 minutes old, and so is the news of it.
        const made = ask(user)
        group.applications.set(made.id, made)
        tell(me, asked * 13, false, applicationFrom(group, user))
      }
    } else if (['Cats in impossible places', 'Deep blue'].includes(group.name)) {
      // Here the demo account is the one invited. The notification carries the id of the request,
      // the same id under which the group keeps it.
      const made = ask(me)
      group.invitations.set(made.id, made)
      tell(me, asked * 13, false, invitationTo(group, owner, made.id))
    }
  }

  // Eleven minutes apart, from 3 minutes to 10,992 minutes ago, which is a little over seven and a
  // half days. The newest 140 are unread.
  for (let turn = 0; turn < 1000; turn++) {
    const who = people[turn % people.length]!
    // The repeated entry makes half of them likes, and a quarter each favorites and comments.
    const type = (['like', 'like', 'favorite', 'comment'] as const)[turn % 4]!
    const title = {
      like: `${who.nickname} likes your post`,
      favorite: `${who.nickname} saved your post`,
      comment: `${who.nickname} commented`,
    }[type]
    const post = posts[turn % posts.length]
    const message =
      type === 'comment' ? 'Saw the thumbnail, thought it was a photo.' : post?.caption
    tell(busy, 3 + turn * 11, turn >= 140, {
      type,
      title,
      message: message ?? '',
      relatedUserId: who.id,
      targetId: post?.id,
      contentType: post?.contentType === 'video' ? 'video' : 'image',
    })
  }
}
