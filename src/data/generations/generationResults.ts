import { isRecord } from '#/core/isRecord'
import { trimmedText } from '#/core/readRecord'
import {
  guessMediaTypeByUrl,
  isVideoUrl,
  mediaKindFromContentType,
  type MediaKind,
} from '#/core/mediaTypes'
import { onlineMediaItem, type MediaUploadItem } from '#/data/files/mediaUploadItem'
import type { AiGeneration, GenerationResultFile } from './generationTypes'

/** The results of a job under one set of names. */
export interface NormalizedGenerationResult {
  resultFiles?: unknown[]
  resultUrls?: unknown[]
  result?: string
  contentType?: string
  mimeType?: string
  toolId?: string
  toolID?: string
  aiTool?: { name?: string; toolType?: string; outputMimeType?: string }
}

/** One result that can be looked at. */
export type PreviewMediaItem =
  { mediaType: 'text'; text: string } | { mediaType: MediaKind; url: string }

type Loose = Record<string, unknown>

/** The first of the spellings that is there decides, usable or not. */
const pick = (record: Loose, ...keys: string[]) =>
  keys.map((key) => record[key]).find((value) => value !== undefined && value !== null)
const pickText = (record: Loose, ...keys: string[]) =>
  trimmedText(pick(record, ...keys)) || undefined
function pickList(record: Loose, ...keys: string[]) {
  const list = pick(record, ...keys)
  return Array.isArray(list) ? (list as unknown[]) : undefined
}

/** A figure tells how a job went; it is nothing to read. */
const writtenText = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

function resultText(value: unknown): string {
  if (!isRecord(value)) return writtenText(value)
  const { text, content, body, data, result } = value
  return [text, content, body, data, result].map(writtenText).find(Boolean) ?? ''
}

/** Reads a job in any form in which the backend sends it, also one that was read before. */
export function normalizeAiGenerationResultData(record: unknown): NormalizedGenerationResult {
  if (!isRecord(record)) return {}
  if (isRecord(record.data) && !('result' in record) && !('Result' in record)) {
    return normalizeAiGenerationResultData(record.data)
  }
  const tool = pick(record, 'aiTool', 'ai_tool', 'AiTool')
  return {
    resultFiles: pickList(record, 'resultFiles', 'result_files', 'ResultFiles'),
    resultUrls: pickList(record, 'resultUrls', 'result_urls', 'ResultUrls'),
    result: resultText(pick(record, 'result', 'Result')) || undefined,
    contentType: pickText(record, 'contentType', 'content_type', 'ContentType'),
    mimeType: pickText(record, 'mimeType', 'mime_type', 'MimeType'),
    toolId: pickText(record, 'toolId', 'tool_id', 'ToolId'),
    toolID: pickText(record, 'toolID', 'tool_id', 'ToolID'),
    aiTool: isRecord(tool)
      ? {
          name: pickText(tool, 'name', 'Name'),
          toolType: pickText(tool, 'toolType', 'tool_type', 'ToolType'),
          outputMimeType: pickText(tool, 'outputMimeType', 'output_mime_type', 'OutputMimeType'),
        }
      : undefined,
  }
}

/** Whether the job writes a story or another text, done or not. */
export const writesText = ({ contentType, mimeType, aiTool }: NormalizedGenerationResult) =>
  contentType === 'text' ||
  /^text(\/|$)/i.test(mimeType ?? '') ||
  aiTool?.name === 'novel' ||
  aiTool?.toolType === 'generate_novel' ||
  aiTool?.outputMimeType === 'text'

const isMediaKind = (value: unknown): value is MediaKind =>
  value === 'image' || value === 'video' || value === 'audio'

/** What a job made, ready for the preview: its text alone, or its media that can be shown. */
export function buildPreviewMediaItems(record: unknown): PreviewMediaItem[] {
  const job = normalizeAiGenerationResultData(record)
  if (job.result) return [{ mediaType: 'text', text: job.result }]
  if (writesText(job)) return []

  const item = (url: string, ownType = ''): PreviewMediaItem[] => {
    const kinds = [
      mediaKindFromContentType(ownType),
      mediaKindFromContentType(job.mimeType),
      job.contentType,
      guessMediaTypeByUrl(url),
    ]
    const mediaType = kinds.find(isMediaKind)
    return url && mediaType ? [{ url, mediaType }] : []
  }
  const files = (job.resultFiles ?? []).filter(isRecord).flatMap(({ url, mimeType, mime }) => {
    return typeof url === 'string' ? item(url, trimmedText(mimeType) || trimmedText(mime)) : []
  })
  return files.length ? files : (job.resultUrls ?? []).flatMap((url) => item(trimmedText(url)))
}

export const isTextPreviewItem = (
  item: PreviewMediaItem,
): item is Extract<PreviewMediaItem, { mediaType: 'text' }> => item.mediaType === 'text'

/** The result that a post starts from; null for a job without one. */
export function mapGenerationToUploadItem(generation: AiGeneration): MediaUploadItem | null {
  const { resultFiles, resultUrls, contentType } = generation
  const file = resultFiles?.find((entry: GenerationResultFile | null) => entry?.url)
  const url = trimmedText(file?.url) || trimmedText(resultUrls?.[0])
  if (!url) return null

  const types = [trimmedText(file?.mimeType), trimmedText(generation.mimeType)]
  const kind = [
    ...types.map((type) => /^(video|image|audio|text)\/|^text$/i.exec(type)?.[0]),
    /^(video|image)$/.exec(contentType ?? '')?.[0],
  ].find(Boolean)
  const isVideo = kind ? /^video/i.test(kind) : isVideoUrl(url)
  const item = onlineMediaItem(url, isVideo ? 'video' : 'image', 'generated')
  return { ...item, mimeType: types.find(Boolean) ?? item.mimeType }
}
