import { type Random, randomOf } from '../random'
import { type Comment, countOf, type Records, tally, type User } from '../records'
import { answers, remarks } from './remarks'

const minute = 60_000

/** Comments under posts and works, more of them where more people were. */
export function seedTalk(records: Records) {
  const random = randomOf(23)
  const people = [...records.users.values()]
  const posts = [...records.posts.values()]
  const favourite = posts.reduce(
    (best, post) => (countOf(post.likes) > countOf(best.likes) ? post : best),
    posts[0]!,
  )

  for (const post of posts) {
    const comments = Math.min(14, Math.round(countOf(post.likes) / 45) + random.whole(0, 2))
    talk(
      records,
      `post:${post.id}`,
      post.createdAt,
      post.authorId,
      post === favourite ? 14 : comments,
      random,
      people,
    )
  }
  for (const work of records.generations.values()) {
    const comments = Math.min(6, Math.round(countOf(work.likes) / 90) + random.whole(0, 1))
    talk(
      records,
      `gallery:${work.galleryId}`,
      work.createdAt,
      work.userId,
      comments,
      random,
      people,
    )
  }

  // One thread that is longer than a page of replies.
  const first =
    favourite &&
    [...records.comments.values()].find((comment) => comment.subject === `post:${favourite.id}`)
  if (first) {
    answers.forEach((content, place) =>
      add(
        records,
        first.subject,
        random.pick(people),
        content,
        first.createdAt + (place + 1) * 7 * minute,
        first.id,
      ),
    )
  }
}

function talk(
  records: Records,
  subject: Comment['subject'],
  since: number,
  authorId: string,
  number: number,
  random: Random,
  people: User[],
) {
  const span = Math.min(records.clock.start - since, 5 * 24 * 60 * minute)
  const said = new Set<string>()
  for (let place = 0; place < number; place++) {
    const writer = random.pick(people)
    const content = random.pick(remarks[writer.preferredLanguage] ?? remarks.en!)
    if (said.has(content) || writer.id === authorId) continue
    said.add(content)
    const at = since + (span * (place + random.next())) / number
    const comment = add(records, subject, writer, content, at, null)
    comment.likes = tally(Math.floor(random.next() ** 3 * 40))
    const author = records.users.get(authorId)
    if (author && random.next() < 0.25) {
      add(
        records,
        subject,
        author,
        random.pick(answers),
        Math.min(at + 30 * minute, records.clock.start),
        comment.id,
      )
    }
  }
}

function add(
  records: Records,
  subject: Comment['subject'],
  author: User,
  content: string,
  createdAt: number,
  parentId: string | null,
) {
  const comment: Comment = {
    id: records.newId(),
    subject,
    authorId: author.id,
    content,
    createdAt: Math.trunc(createdAt),
    parentId,
    likes: tally(),
  }
  records.comments.set(comment.id, comment)
  return comment
}
