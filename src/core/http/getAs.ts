import type { Reader } from '#/core/readRecord'
import type { ApiResponse } from './apiResponse'
import { get, post, type CallOptions, type Query } from './http'

/** What a call has brought, as `read` makes it out; null where the answer holds something else. */
export const readAnswer = <T>(answer: ApiResponse, read: Reader<T>): ApiResponse<T> => ({
  ...answer,
  data: answer.success ? (read(answer.data) ?? null) : null,
  ...(Array.isArray(answer.data) && { rows: answer.data.length }),
})

/** Reads records where they enter, so that no screen has to doubt them. */
export const getAs = async <T>(
  read: Reader<T>,
  url: string | null,
  query?: Query,
  options?: CallOptions,
) => readAnswer(await get(url, query, options), read)

export const postAs = async <T>(
  read: Reader<T>,
  url: string | null,
  data: unknown,
  options?: CallOptions,
) => readAnswer(await post(url, data, options), read)
