import { api } from '#/core/addresses/apiPath'
import { get, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { Competition, CompetitionEntry } from '#/data/posts/postTypes'

export const getCompetitions = (query: Query, options?: CallOptions) =>
  get<Competition[]>('/competitions', query, options)

export const getCompetitionById = (id: RecordId, options?: CallOptions) =>
  get<Competition>(api`/competitions/${id}`, undefined, options)

export const getCompetitionEntries = (id: RecordId, query: Query, options?: CallOptions) =>
  get<CompetitionEntry[]>(api`/competitions/${id}/entries`, query, options)

export const getMyCompetitionEntries = (query: Query, options?: CallOptions) =>
  get<CompetitionEntry[]>('/competitions/my/entries', query, options)

export const getMyCompetitionEntriesByCompetitionId = (
  id: RecordId,
  query: Query,
  options?: CallOptions,
) => get<CompetitionEntry[]>(api`/competitions/${id}/entries/my`, query, options)
