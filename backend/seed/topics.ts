/*
 * Turns each row of the topic list into a tag of scope 'topic', numbered from 701 in list order.
 */
import type { Records } from '../records'
import { addTag } from './addTag'
import { t } from './texts'
import { topicNames } from './topicNames'

export function seedTopics(records: Records) {
  topicNames.forEach(([name, look, names, summary], place) =>
    addTag(records, {
      id: String(701 + place),
      name,
      displayName: t(names),
      scope: 'topic',
      look,
      summary,
      recommended: place < 8,
    }),
  )
}
