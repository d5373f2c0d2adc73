/*
 * Lists competitions and the posts entered in them. The entry routes each choose a set of entries,
 * by competition, by author or both, and pass it to entryList, which narrows it to one post, sorts
 * it by likes if asked and builds the answer.
 */
import { Hono } from 'hono'
import { allCompetitions, entriesOf, type Entry, isOver } from '../community/competitions'
import type { Api, Call } from '../context'
import { list, ok } from '../envelope'
import { countOf } from '../records'
import { found, signedIn } from '../request'
import { competitionView, entryView } from '../views/competition'

export const competitions = new Hono<Api>()

competitions.get('/competitions', (c) => {
  const { records } = c.var
  const status = c.req.query('status')
  // Without a status all stay. "ended" keeps those that are over, and any other value keeps those
  // that are not.
  const rows = allCompetitions(records).filter(
    (competition) => !status || isOver(records, competition) === (status === 'ended'),
  )
  return list(c, rows, (competition) => competitionView(c, competition))
})

/** A player that opens on one entry asks the same list for its post; "id" is the competition here. */
function entryList(c: Call, entries: Entry[]) {
  const start = c.req.query('postid')
  // Without postid, rows is the very array that was passed in, so the sort below reorders it in
  // place.
  const rows = start ? entries.filter(({ post }) => post.id === start) : entries
  if (c.req.query('sortBy') === 'likeCount') {
    rows.sort((a, b) => countOf(b.post.likes) - countOf(a.post.likes))
  }
  return list(c, rows, (entry) => entryView(c, entry))
}

// This must stay above the route with :id, which would otherwise match first and look for a
// competition called "my".
competitions.get('/competitions/my/entries', (c) => {
  const me = signedIn(c)
  const entries = allCompetitions(c.var.records)
    .flatMap((competition) => entriesOf(c.var.records, competition))
    .filter(({ post }) => post.authorId === me.id)
  // Newest first is the default; when entryList sorts by likes, entries with equal likes keep this
  // order.
  return entryList(
    c,
    entries.sort((a, b) => b.post.createdAt - a.post.createdAt),
  )
})

const competitionOf = (c: Call) =>
  found(c.var.records.competitions.get(c.req.param('id') ?? ''), 'Competition')

competitions.get('/competitions/:id', (c) => ok(c, competitionView(c, competitionOf(c))))

competitions.get('/competitions/:id/entries', (c) =>
  entryList(c, entriesOf(c.var.records, competitionOf(c))),
)

competitions.get('/competitions/:id/entries/my', (c) => {
  const me = signedIn(c)
  return entryList(
    c,
    entriesOf(c.var.records, competitionOf(c)).filter(({ post }) => post.authorId === me.id),
  )
})
