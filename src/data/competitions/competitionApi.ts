/*
 * Fetches competitions and their entries from the backend. Each function hands `getAs` a reader
 * for the answer, a path, the query and the call options. Ids enter a path through the `api` tag,
 * while fixed paths are plain strings. A call without a query passes undefined, which keeps the
 * options in fourth place.
 */
import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import type { CallOptions, Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader } from '#/core/readRecord'
import { readCompetition, readCompetitionEntries } from '#/data/posts/postReaders'

export const getCompetitions = (query: Query, options?: CallOptions) =>
  getAs(listReader(readCompetition), '/competitions', query, options)

export const getCompetitionById = (id: RecordId, options?: CallOptions) =>
  getAs(readCompetition, api`/competitions/${id}`, undefined, options)

export const getCompetitionEntries = (id: RecordId, query: Query, options?: CallOptions) =>
  getAs(readCompetitionEntries, api`/competitions/${id}/entries`, query, options)

export const getMyCompetitionEntries = (query: Query, options?: CallOptions) =>
  getAs(readCompetitionEntries, '/competitions/my/entries', query, options)

export const getMyCompetitionEntriesByCompetitionId = (
  id: RecordId,
  query: Query,
  options?: CallOptions,
) => getAs(readCompetitionEntries, api`/competitions/${id}/entries/my`, query, options)
