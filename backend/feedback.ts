/*
 * Stores a user's feedback and plays the support team that answers it. takeUp files the entry and
 * sets two timers on the records' clock, which move its status on and finally send the author a
 * notification. The timers and the records share one object, so a reader sees each change at once.
 */
import { notify } from './notify'
import type { Records } from './records'

const hour = 3_600_000

export interface Feedback {
  id: string
  userId: string
  type: 'suggestion' | 'complaint'
  status: 'pending' | 'processing' | 'resolved' | 'rejected' | 'closed'
  detail: string
  pictures: string[]
  createdAt: number
}

/**
 * Keyed by the type of feedback, so a new type doesn't compile until it has an answer.
 */
const answers: Record<Feedback['type'], string> = {
  suggestion:
    'Thank you, that is a good idea. It is on our list now, and you will read here when you can try it.',
  complaint:
    'Thank you, and sorry for the trouble. We found the cause and mended it. Should it happen again, write to us once more and add a picture of it.',
}

/** Somebody reads it within the hour and answers the next day. */
export function takeUp(records: Records, feedback: Feedback) {
  records.feedback.set(feedback.id, feedback)
  records.clock.later(hour, () => (feedback.status = 'processing'))
  // Counted from the moment of filing, not from the first timer, so the answer comes after 24
  // hours and not 25.
  records.clock.later(24 * hour, () => {
    feedback.status = 'resolved'
    notify(records, feedback.userId, {
      type: 'support_reply',
      title: 'We have looked into it',
      message: `${answers[feedback.type]}\n\nYou wrote: “${feedback.detail}”`,
    })
  })
}
