/*
 * Runs a creation from the request to its finished result, with coins moving along the way.
 * Starting checks the tool, the required fields and the balance, takes the price, stores the work
 * and hands it to `run`; a retry charges a failed work and goes the same way. `run` prepares the
 * result at once but shows it only later, through two steps booked on the records' clock. Text,
 * tunes and retouched photos are made here, while other pictures and videos are chosen from the
 * seed media.
 */
import { readFile } from 'node:fs/promises'
import { moveCoins } from '../coins/coins'
import type { Call } from '../context'
import { Refusal } from '../envelope'
import { rewardInviter } from '../coins/invitations'
import { manifest, mediaDir, ownPath, seedMedia } from '../media'
import { byFit } from './match'
import { notify } from '../notify'
import { type Generation, type Media, type Records, tally, type Tool, type User } from '../records'
import { textOf } from '../request'
import { retouch } from './retouch'
import { findFile } from '../files/sendFile'
import { story } from './stories'
import { tune } from './tune'

/** What the form promises to those who show their work. */
const showingReward = 1

/** The works wall has pictures and videos only. */
export const hangsOnWall = (tool: Tool | undefined) =>
  tool?.output === 'image' || tool?.output === 'video'

type Parameters = Record<string, unknown>

/** The price table's hits added up, else the base price: the same sum that the form shows. */
function costOf(tool: Tool, parameters: Parameters) {
  const hits = Object.entries(tool.prices).flatMap(([key, prices]) => {
    const price = prices[textOf(valueOf(parameters, key))]
    return price === undefined ? [] : [Number(price)]
  })
  // With duration prices of 10 for 5 and 25 for 10, choosing 10 costs 25, and choosing 7 hits
  // nothing and costs `costPoints`. Counting the hits, not testing the sum, keeps a listed price
  // of 0 free.
  return hits.length > 0 ? hits.reduce((sum, price) => sum + price) : tool.costPoints
}

/** Keys with dots lie in nested objects. */
const valueOf = (parameters: Parameters, key: string) =>
  key
    .split('.')
    .reduce<unknown>(
      (value, step) =>
        value && typeof value === 'object' && Object.hasOwn(value, step)
          ? (value as Parameters)[step]
          : undefined,
      parameters,
    )

/**
 * Zero and `false` are answers, so they do not count as missing.
 */
const isMissing = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (Array.isArray(value) && value.length === 0)

export async function startGeneration(
  c: Call,
  me: User,
  tool: Tool,
  parameters: Parameters,
  publishToGallery: boolean,
) {
  const { records } = c.var
  if (!tool.isActive)
    throw new Refusal(400, 'This tool is taking a break. Please choose another one.')
  const missing = tool.fields?.find(
    (field) => field.required === true && isMissing(valueOf(parameters, field.key)),
  )
  if (missing)
    throw new Refusal(400, `Something is missing: ${englishOf(missing.label) || missing.key}`)

  const cost = costOf(tool, parameters)
  // Every refusal comes before the first change, so a refused request costs nothing and leaves no
  // record.
  if (me.coins < cost) throw new Refusal(402, 'Insufficient points')

  const id = records.newId('generation')
  const work: Generation = {
    id,
    userId: me.id,
    toolId: tool.id,
    parameters,
    status: 'pending',
    errorMessage: '',
    cost,
    createdAt: records.clock.now(),
    run: 0,
    text: '',
    media: [],
    publishToGallery,
    galleryId: records.newId(),
    likes: tally(),
    favorites: tally(),
    views: tally(),
  }
  moveCoins(records, me, 'CONSUME', cost, tool.displayName.en, id)
  // The work must be in the map before its timers fire, because `stillRuns` looks for it there.
  records.generations.set(id, work)
  // This waits only until the result is prepared and the steps are booked; the work goes back to
  // the caller still pending.
  await run(c, work, me, tool)
  return work
}

export async function retryGeneration(c: Call, work: Generation, me: User, tool: Tool) {
  if (work.status !== 'failed')
    throw new Refusal(409, 'Only a failed creation can be started again')
  if (me.coins < work.cost) throw new Refusal(402, 'Insufficient points')
  // The price is the one paid at the start, even if the tool's prices have changed since.
  moveCoins(c.var.records, me, 'CONSUME', work.cost, tool.displayName.en, work.id)
  work.status = 'pending'
  work.errorMessage = ''
  await run(c, work, me, tool)
}

/** What a job that will never finish has cost comes back. */
export function refund(records: Records, work: Generation) {
  // If the user is no longer in the records, nothing is paid back.
  const user = records.users.get(work.userId)
  if (user) moveCoins(records, user, 'REFUND', work.cost, 'Refund', work.id)
}

async function run(c: Call, work: Generation, me: User, tool: Tool) {
  const { records } = c.var
  const { clock } = records
  const result = await resultOf(c, work, tool)
  // Counting up cuts off the timers of earlier runs: after a retry `work.run` is 2, so a callback
  // that remembers 1 does nothing.
  const turn = ++work.run
  // The first comparison ends the job when the work has been deleted, the second when it has been
  // started again.
  const stillRuns = () => records.generations.get(work.id) === work && work.run === turn

  clock.later(3000, () => {
    if (stillRuns()) work.status = 'processing'
  })
  // Both delays count from the same moment, so processing lasts 5000, not 8000.
  clock.later(8000, () => {
    if (!stillRuns()) return
    if (promptOf(work.parameters).includes('failme')) {
      work.status = 'failed'
      work.errorMessage = 'The model could not make sense of this. Your coins are back.'
      refund(records, work)
      return
    }
    // `result` carries either text or media; the other field keeps its empty start value.
    Object.assign(work, { status: 'completed', ...result })
    // Audio and text earn no reward even with `publishToGallery` set, since they do not hang on
    // the wall.
    if (work.publishToGallery && hangsOnWall(tool))
      moveCoins(records, me, 'REWARD', showingReward, 'Shown on the works wall', work.id)
    rewardInviter(records, me)
    notify(records, me.id, {
      type: 'ai_complete',
      title: 'Your creation is ready',
      message: tool.displayName.en,
      targetId: work.id,
    })
  })
}

const englishOf = (label: unknown) =>
  textOf(label && typeof label === 'object' && 'en' in label ? label.en : label)

/** Everything that was written, wherever the form keeps it. */
export const promptOf = (parameters: Parameters): string =>
  Object.values(parameters)
    .map((value) =>
      value && typeof value === 'object' && !Array.isArray(value)
        ? promptOf(value as Parameters)
        : textOf(value),
    )
    .filter((text) => !/^(https?:|\/)/.test(text))
    .join(' ')

async function resultOf(
  c: Call,
  work: Generation,
  tool: Tool,
): Promise<Partial<Pick<Generation, 'text' | 'media'>>> {
  const written = promptOf(work.parameters)
  // Varies equally good matches from work to work: for id 100002 and ten items the remainder is 2,
  // so the item at index 2 comes first among equals.
  const turn = Number(work.galleryId)
  if (tool.output === 'text') return { text: story(written, textOf(work.parameters.tone)) }
  if (tool.output === 'audio') return { media: [keep(c, tune(written), 'audio/wav', 'wav')] }
  if (tool.output === 'video') {
    const clip = byFit(manifest.clips, written || tool.look, turn)[0]
    return {
      media: clip ? [seedMedia(c.var.records.newId(), clip.file, clip.cover, clip.seconds)] : [],
    }
  }
  // The user's own photo goes first; a library picture is only chosen when there is no photo or no
  // look for it.
  const own = await retouched(c, work, tool)
  if (own) return { media: [own] }
  const shape = shapeOf(work.parameters)
  // Fit decides which six stay, then shape decides among them. For 9:16 the target is 0.5625, so a
  // 900 by 1600 picture beats one of 3:4.
  const picture = byFit(manifest.pictures, written || tool.look, turn)
    .slice(0, 6)
    .sort((a, b) => Math.abs(a.width / a.height - shape) - Math.abs(b.width / b.height - shape))[0]
  return { media: picture ? [seedMedia(c.var.records.newId(), picture.file)] : [] }
}

function shapeOf({ ratio }: Parameters) {
  // Missing parts count as 3 and 4, and a ratio that is no number, such as `auto`, ends as 0.75.
  const [width = 3, height = 4] = textOf(ratio).split(':').map(Number)
  return width / height || 0.75
}

async function retouched(c: Call, work: Generation, tool: Tool) {
  // `ownPath` leaves a foreign address whole, and `bytesOf` fetches nothing from the web, so such
  // a photo counts as absent.
  const photo = await bytesOf(c, ownPath(c, textOf(work.parameters.source_path)))
  if (!photo) return null
  const bytes =
    (await retouch(photo, tool.name)) ?? (await retouch(photo, textOf(work.parameters.style)))
  return bytes && keep(c, bytes, 'image/webp', 'webp')
}

/** A picture of ours: somebody's upload, or one of the library. */
async function bytesOf(c: Call, path: string) {
  // Uploads are keyed by their full path, library files by the path below `/media/`.
  const upload = c.var.records.uploads.get(path)
  if (upload) return upload.bytes
  const seed =
    path.startsWith('/media/') && (await findFile(mediaDir, path.slice('/media/'.length)))
  return seed ? readFile(seed.file) : null
}

function keep(c: Call, bytes: Uint8Array<ArrayBuffer>, type: string, extension: string): Media {
  const id = c.var.records.newId()
  // The key must be the whole path, because the uploads route looks it up as it was requested.
  const url = `/uploads/${id}.${extension}`
  c.var.records.uploads.set(url, { bytes, type })
  return { id, url, cover: '', mimeType: type, fileName: `${id}.${extension}`, seconds: 0 }
}
