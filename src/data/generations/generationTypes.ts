import type { RecordId } from '#/core/normalizeIdText'
import type { LocaleMap } from '#/core/language/pickLocalizedText'

/** "error" is "failed" under another name. */
export type AiGenerationStatus = 'pending' | 'processing' | 'completed' | 'failed' | 'error'

export interface GenerationResultFile {
  url?: string
  mimeType?: string
  mime?: string
}

/** One generation job. Its results are read with `generationResults.ts`, which knows all their forms. */
export interface AiGeneration {
  id?: RecordId
  status?: AiGenerationStatus
  toolId?: RecordId
  toolID?: RecordId
  /** The tool as it was when the job was made. */
  aiTool?: {
    name?: string
    toolType?: string
    outputMimeType?: string
    displayName?: LocaleMap | null
    cover?: string
  } | null
  /** What the tool's form sent: `prompt`, `source_path`, `text`, `description` and the tool's own. */
  generationParameters?: Record<string, unknown> | null
  costInPoints?: number
  createdAt?: string
  errorMessage?: string
  /** Shown on the works wall. */
  publishToGallery?: boolean
  /** Of a text tool: the text, or an object that holds it. */
  result?: unknown
  resultUrls?: string[] | null
  resultFiles?: GenerationResultFile[] | null
  contentType?: string
  mimeType?: string
  cover?: string
}

export interface AiGenerationCreateRequest {
  auditStatus: 'pending'
  generationParameters: Record<string, unknown>
  publishToGallery: boolean
  /** The generation that the form was filled from, else the tool. */
  templateID: RecordId
  toolID: RecordId
  userID: RecordId
}
