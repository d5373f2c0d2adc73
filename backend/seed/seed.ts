import { Records } from '../records'
import { seedGroups } from './groups'
import { seedPeople } from './people'
import { seedSettings } from './settings'
import { seedTalk } from './talk'
import { seedTools } from './tools'
import { seedTopics } from './topics'
import { seedVisits } from './visits'
import { seedWorks } from './works'

/** A fresh world, the same every time. */
export function seededRecords() {
  const records = new Records()
  seedSettings(records)
  seedTools(records)
  seedTopics(records)
  seedPeople(records)
  seedGroups(records)
  seedWorks(records)
  seedTalk(records)
  seedVisits(records)
  return records
}
