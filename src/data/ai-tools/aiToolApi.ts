import { api } from '#/core/addresses/apiPath'
import { get, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { AiTool, AiToolCategory, CorePlayCategory } from './toolTypes'

interface AiToolQuery {
  page?: number
  size?: number
  categoryID?: RecordId
  /** Only tools that take one picture. */
  singleInput?: boolean
  outputMimeType?: string
}

export interface AiToolCategoryFilters {
  singleInput?: boolean
  outputMimeType?: string
  name?: string
}

export const getAiToolById = (id: RecordId) => get<AiTool>(api`/ai-tools/${id}`)

export const getAiTools = (query: AiToolQuery) => get<AiTool[]>('/ai-tools', { ...query })

export const getAiToolCategories = (
  includeTools = true,
  size = 20,
  options?: CallOptions,
  { singleInput, outputMimeType, name }: AiToolCategoryFilters = {},
) =>
  get<AiToolCategory[]>(
    '/ai-tool-categories',
    {
      includeTools,
      size,
      singleInput,
      outputMimeType: outputMimeType || undefined,
      name: name || undefined,
    },
    options,
  )

/** The core plays of the creation home. */
export const getCategories = (query?: Query, options?: CallOptions) =>
  get<CorePlayCategory[]>('/categories', query, options)
