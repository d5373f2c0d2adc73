import { Records } from '../records'
import { seedDramas } from './dramas'
import { seedGroups } from './groups'
import { seedNews } from './news'
import { seedPeople } from './people'
import { seedSettings } from './settings'
import { seedTalk } from './talk'
import { seedTools } from './tools'
import { seedTopics } from './topics'
import { seedTunes } from './tunes'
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
  seedTunes(records)
  seedDramas(records)
  seedTalk(records)
  seedVisits(records)
  seedNews(records)
  return records
}
