/*
 * Builds new records and passes them through the seeds one after the other. The seeds share
 * nothing but these records, and later ones read what earlier ones wrote, so the order of the
 * calls matters.
 */
import { Records } from '../records'
import { seedCoinHistory } from './coinHistory'
import { seedCompetitions } from './competitions'
import { seedCrowd } from './crowd'
import { seedDramas } from './dramas'
import { seedFeedback } from './feedback'
import { seedGroups } from './groups'
import { seedInvitations } from './invitations'
import { seedNews } from './news'
import { seedPeople } from './people'
import { seedSettings } from './settings'
import { seedShortDramas } from './shortDramas'
import { seedTalk } from './talk'
import { seedTools } from './tools'
import { seedTopics } from './topics'
import { seedVisits } from './visits'
import { seedWorks } from './works'

/** A fresh world, the same every time. */
export function seededRecords({ crowded = false } = {}) {
  const records = new Records()
  seedSettings(records)
  seedTools(records)
  seedTopics(records)
  // Has to come before the seeds that look up the demo account or pick authors among the users.
  seedPeople(records)
  seedGroups(records)
  seedWorks(records)
  seedDramas(records)
  seedCompetitions(records)
  // Goes through posts and works and sizes the threads by their likes, so both have to be there.
  seedTalk(records)
  seedVisits(records)
  if (crowded) seedCrowd(records)
  // Needs the people, the groups and the posts.
  seedNews(records)
  // Adds a closed account. Coming after talk and news, it is neither picked as a writer of
  // comments nor named in a notification there.
  seedInvitations(records)
  seedCoinHistory(records)
  seedFeedback(records)
  seedShortDramas(records)
  return records
}
