import { localDay, localSecond } from '#/core/format/localTime'
import { guessMediaTypeByUrl, type MediaKind } from '#/core/mediaTypes'
import { toolListText } from '#/data/ai-tools/toolReaders'
import { normalizeAiGenerationResultData, writesText } from '#/data/generations/generationResults'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { fileNameFor } from '#/media/saving/fileNameFor'

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

/** "video", "video/mp4" and " VIDEO/webm" are all of the kind "video". */
const isOfKind = (kind: MediaKind, ...types: unknown[]) =>
  types.some((type) => trimmed(type).toLowerCase().split('/')[0] === kind)

export const isTextTask = (task: AiGeneration) => writesText(normalizeAiGenerationResultData(task))

export const isAudioTask = ({ contentType, mimeType, aiTool }: AiGeneration) =>
  isOfKind('audio', contentType, mimeType, aiTool?.outputMimeType)

export const hasFailed = ({ status }: AiGeneration) => status === 'failed' || status === 'error'

/** What was asked for, else the tool's name; "" for a job without either. */
export const taskTitle = ({ generationParameters, aiTool }: AiGeneration, locale: string) =>
  trimmed(generationParameters?.prompt) || toolListText(aiTool?.displayName, locale)

/** A clip has its cover beside it, which costs a phone less. */
function pictureAmong(...addresses: unknown[]) {
  const known = addresses.map(trimmed).filter(Boolean)
  return known.find((address) => guessMediaTypeByUrl(address) !== 'video') ?? known[0]
}

/** The picture of a job in lists: what went in, else what came out, else that of its tool. */
export function taskThumbnail(task: AiGeneration): string {
  const { generationParameters, resultUrls, cover, aiTool } = task
  const picture =
    isTextTask(task) || isAudioTask(task)
      ? pictureAmong(aiTool?.cover, cover)
      : (pictureAmong(generationParameters?.source_path, resultUrls?.[0], cover) ??
        pictureAmong(aiTool?.cover))
  return picture ?? '/images/hot-topic.webp'
}

/** "2025/03/07 09:05:00" in local time; a text that is no time as it stands. */
export function formatTaskTime(createdAt: string | undefined): string {
  if (!createdAt) return '--'
  const time = new Date(createdAt)
  if (Number.isNaN(time.getTime())) return createdAt
  return `${localDay(time, '/')} ${localSecond(time)}`
}

/** Of a job that writes or reads aloud: what about. */
export function taskSnippet(
  task: AiGeneration,
): { kind: 'audio' | 'plot'; content: string } | null {
  const { text, description } = task.generationParameters ?? {}
  const isAudio = isAudioTask(task)
  const content = isAudio ? trimmed(text) : isTextTask(task) ? trimmed(description) : ''
  return content ? { kind: isAudio ? 'audio' : 'plot', content } : null
}

function extensionOf(url: string): string {
  try {
    const path = decodeURIComponent(new URL(url, 'https://files.invalid').pathname)
    return /\.[a-z\d]{1,8}$/i.exec(path)?.[0].toLowerCase() ?? ''
  } catch {
    return ''
  }
}

/** The result that the download button saves; null for a job without a file. */
export function taskDownload(task: AiGeneration) {
  const urls = Array.isArray(task.resultUrls) ? task.resultUrls.map(trimmed).filter(Boolean) : []
  if (!urls.length || isTextTask(task)) return null
  const firstOf = (kind: MediaKind) => urls.find((url) => guessMediaTypeByUrl(url) === kind)
  const { contentType, mimeType, aiTool } = task
  const mediaType = isAudioTask(task)
    ? 'audio'
    : firstOf('video') || isOfKind('video', contentType, mimeType, aiTool?.outputMimeType)
      ? 'video'
      : 'image'
  const url = firstOf(mediaType) ?? urls[0]!
  const filename = fileNameFor(url, mediaType, `creation-${task.id}${extensionOf(url)}`)
  return { url, mediaType, filename } as const
}
