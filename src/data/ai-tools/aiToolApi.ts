/*
 * Asks the backend for AI tools, tool categories and the core plays of the creation home. Each
 * request pairs an address with its reader from toolReaders, so callers work with typed records.
 */
import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import type { CallOptions, Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { readCategories, readCorePlays, readTool, readTools } from './toolReaders'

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

/**
 * The id stays one part of the path: "7/../9" is sent as 7%2F..%2F9, and for ".." no request goes
 * out.
 */
export const getAiToolById = (id: RecordId) => getAs(readTool, api`/ai-tools/${id}`)

export const getAiTools = (query: AiToolQuery) => getAs(readTools, '/ai-tools', { ...query })

/**
 * An empty outputMimeType or name is left out of the query, while singleInput false is sent as
 * such.
 */
export const getAiToolCategories = (
  includeTools = true,
  size = 20,
  options?: CallOptions,
  { singleInput, outputMimeType, name }: AiToolCategoryFilters = {},
) =>
  getAs(
    readCategories,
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
  getAs(readCorePlays, '/categories', query, options)
