import { userByName } from '../accounts'
import type { ChatGroup, ChatMember, ChatMessage } from '../chat/records'
import { messageId } from '../chat/rooms'
import { byFit } from '../making/match'
import { manifest } from '../media'
import { randomOf } from '../random'
import type { Records, User } from '../records'
import { groupList } from './groupList'
import { demo } from './people'
import { oddities, smallTalk } from './smallTalk'

const minute = 60_000
const day = 1440 * minute

/** Who is in more groups than a client keeps open, and hears of more than one page can show. */
export const busiest = 'amara.draws'
/** The group in which people write while you watch. */
export const liveliest = '503'

/** How much of each of its groups the demo account has not read. */
const unread = [0, 3, 12, 0, 1]

export function seedGroups(records: Records) {
  const { start } = records.clock
  const random = randomOf(43)
  const people = [...records.users.values()]
  const me = userByName(records, demo.username)!
  const busy = userByName(records, busiest)!
  const others = people.filter((user) => user !== me && user !== busy)

  groupList.forEach(({ name, description, language, reviewed, size, said }, place) => {
    const id = String(501 + place)
    const mine = place >= 1 && place <= 5
    const first = (place * 7) % others.length
    const rest = [...others.slice(first), ...others.slice(0, first)]
    const inside = [
      ...(mine ? [me] : []),
      ...(place < 26 && place !== 3 ? [busy] : []),
      ...rest,
    ].slice(0, size)
    const owner = place === 1 ? me : inside.at(-1)!
    const createdAt = start - random.whole(70, 300) * day
    const picture =
      place % 6 === 5 ? null : byFit(manifest.pictures, `${name} ${description}`, place * 13)[0]
    const member = (user: User): [string, ChatMember] => [
      user.id,
      {
        joinedAt: user === owner ? createdAt : createdAt + random.whole(1, 60) * day,
        read: said - (user === me ? unread[place - 1]! : random.whole(0, Math.min(said, 9))),
        removedAfter: null,
      },
    ]
    const group: ChatGroup = {
      id,
      groupNo: String(880_100 + place * 37),
      name,
      description,
      avatar: place === 0 ? '/logo.webp' : picture ? `/media/${picture.file}` : '',
      isOfficial: place === 0,
      joinMode: reviewed ? 'manual' : 'auto',
      ownerId: owner.id,
      // One that nobody else can join.
      maxMembers: name === 'Sunday slow' ? size : 200,
      createdAt,
      renamedAt: null,
      dissolvedAt: null,
      members: new Map(inside.map(member)),
      messages: once(() => history(id, inside, owner, said, createdAt, start, language)),
      applications: new Map(),
      invitations: new Map(),
    }
    records.chatGroups.set(id, group)
  })
}

function once<Value>(make: () => Value) {
  let made: Value | undefined
  return () => (made ??= make())
}

/** Exchanges with pauses between them, the last one a moment ago. */
function history(
  groupId: string,
  people: User[],
  owner: User,
  count: number,
  createdAt: number,
  start: number,
  language = 'en',
) {
  const random = randomOf(Number(groupId))
  const talk = smallTalk(language)
  // Every group goes through the same exchanges in an order of its own.
  const stride = random.whole(1, talk.length - 1)
  const messages: ChatMessage[] = [
    {
      id: messageId(groupId, 1),
      senderId: owner.id,
      content: `${owner.nickname} created the group`,
      createdAt,
      event: { action: 'create' },
    },
  ]
  let at = 0
  const add = (sender: User, content: string) => {
    if (messages.length === count) return
    at += random.whole(4000, 90_000)
    messages.push({
      id: messageId(groupId, messages.length + 1),
      senderId: sender.id,
      content,
      createdAt: at,
    })
  }
  for (let turn = random.whole(0, talk.length); messages.length < count; turn++) {
    const speaker = random.whole(0, people.length - 1)
    const step = 1 + (turn % 2)
    talk[(turn * stride) % talk.length]!.forEach((line, place) =>
      add(people[(speaker + (place % 2) * step) % people.length]!, line),
    )
    if (groupId === '502' && turn % 4 === 0)
      add(people[speaker]!, oddities[(turn / 4) % oddities.length]!)
    at += random.whole(2, 45) * minute
  }
  // Written from the first on, dated from the last one back.
  const shift = start - random.whole(1, 400) * minute - (messages.at(-1)?.createdAt ?? 0)
  for (const message of messages) if (!message.event) message.createdAt += shift
  return messages
}
