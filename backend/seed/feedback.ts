/*
 * Gives the demo account four pieces of feedback, each in a different status, dated back from the
 * clock's start. The account has to exist by then; otherwise nothing is written.
 */
import { userByName } from '../accounts'
import type { Feedback } from '../feedback'
import type { Records } from '../records'
import { demo } from './people'

const day = 86_400_000

/**
 * The number in front is the age in days: 2 puts `createdAt` two days before `start`.
 */
const entries: [number, Feedback['type'], Feedback['status'], string, string[]][] = [
  [
    2,
    'suggestion',
    'processing',
    'Please let me sort my works by tool. After two hundred pictures the newest-first list is a bit long.',
    [],
  ],
  [
    6,
    'complaint',
    'resolved',
    'The picture came out upside down twice. Same photo, same style. I attached both.',
    ['/media/pictures/007.webp', '/media/pictures/027.webp'],
  ],
  [15, 'suggestion', 'closed', 'A darker dark mode, for nights like this.', []],
  [
    21,
    'complaint',
    'rejected',
    'My cat was not recognised as a cat.',
    ['/media/pictures/007.webp'],
  ],
]

export function seedFeedback(records: Records) {
  const userId = userByName(records, demo.username)?.id
  if (!userId) return
  for (const [daysAgo, type, status, detail, pictures] of entries) {
    // Taken from the records, unlike the ids of tags and competitions, which are counted up from a
    // fixed number.
    const id = records.newId()
    const createdAt = records.clock.start - daysAgo * day
    records.feedback.set(id, { id, userId, type, status, detail, pictures, createdAt })
  }
}
