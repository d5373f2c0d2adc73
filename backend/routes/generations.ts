/*
 * Starts AI generations and lets their makers list, retry, publish and delete them. Routes that
 * change a work go through ownWork, which admits only its maker, while opening one has a wider
 * rule of its own. Starting and retrying are handed to the making code, and the answer is then
 * built from the work's current state.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { list, ok, Refusal } from '../envelope'
import { refund, retryGeneration, startGeneration } from '../making/generating'
import { newestFirst } from '../community/posts'
import { bodyOf, found, recordOf, signedIn, textOf } from '../request'
import { generationView } from '../views/generation'

export const generations = new Hono<Api>()

generations.post('/ai-generations', async (c) => {
  const me = signedIn(c)
  const { toolID, generationParameters, publishToGallery } = await bodyOf(c)
  const tool = found(c.var.records.tools.get(textOf(toolID)), 'Tool')
  const parameters = recordOf(generationParameters)
  // Only a real true publishes the work; a missing value or the text "true" keeps it private.
  const work = await startGeneration(c, me, tool, parameters, publishToGallery === true)
  return ok(c, generationView(c, work))
})

generations.get('/ai-generations/history', (c) => {
  const me = signedIn(c)
  // Several statuses can be joined by commas: "pending,processing" finds works in either state.
  // Without the parameter all are listed.
  const statuses = c.req.query('status')?.split(',')
  const rows = newestFirst(c.var.records.generations.values()).filter(
    (work) => work.userId === me.id && (!statuses || statuses.includes(work.status)),
  )
  return list(c, rows, (work) => generationView(c, work))
})

/** What was made is readable by everybody who has the link, for "make the same"; changing it is the maker's. */
const workOf = (c: Call) =>
  found(c.var.records.generations.get(c.req.param('id') ?? ''), 'Creation')

/**
 * Hands back the user along with the work, as a retry needs both.
 */
function ownWork(c: Call) {
  const me = signedIn(c)
  const work = workOf(c)
  if (work.userId !== me.id) throw new Refusal(403, 'This creation belongs to somebody else')
  return { me, work }
}

generations.get('/ai-generations/:id', (c) => {
  const me = signedIn(c)
  const work = workOf(c)
  // Others can open a work only while it is published and completed, so unpublishing it also
  // closes links already passed on.
  if (work.userId !== me.id && !(work.publishToGallery && work.status === 'completed')) {
    throw new Refusal(403, 'This creation belongs to somebody else')
  }
  return ok(c, generationView(c, work))
})

generations.delete('/ai-generations/:id', (c) => {
  const { work } = ownWork(c)
  // Coins go back only for work that has not ended, and this has to be decided before the record
  // is gone. A completed work is deleted without a refund.
  if (work.status === 'pending' || work.status === 'processing') refund(c.var.records, work)
  c.var.records.generations.delete(work.id)
  return ok(c)
})

generations.post('/ai-generations/:id/retry', async (c) => {
  const { me, work } = ownWork(c)
  await retryGeneration(c, work, me, found(c.var.records.tools.get(work.toolId), 'Tool'))
  // The status is read after the retry has been awaited, from the same object that was passed to
  // it.
  return ok(c, { status: work.status })
})

generations.put('/ai-generations/:id/gallery', async (c) => {
  const { work } = ownWork(c)
  // Anything but true takes the work off the wall, including a body without the field.
  work.publishToGallery = (await bodyOf(c)).publishToGallery === true
  return ok(c)
})
