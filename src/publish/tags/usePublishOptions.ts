import { useMemo } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useAnswer } from '#/core/requests/useAnswer'
import { getCompetitions } from '#/data/competitions/competitionApi'
import { getTagsHot } from '#/data/tags/tagApi'
import { mapHotTagToOption, type PublishTagOption } from './publishTags'

const HOT_TAGS = 8

export interface CompetitionOption {
  label: string
  /** The tag that enters a post into it. */
  value: string
}

/** What the server offers: the tags of the day, and the competition that runs. */
export function usePublishOptions(locale: string, userId: string, fromCompetition: boolean) {
  const key = [locale, userId, fromCompetition].join()
  const hot = useAnswer(
    (signal) => getTagsHot({ page: 1, size: HOT_TAGS }, { signal }),
    key,
    (before) => before,
  )
  const running = useAnswer(
    (signal) => getCompetitions({ page: 1, size: 1, status: 'active' }, { signal }),
    key,
    (before) => before,
  )

  const hotTags = useMemo(
    () =>
      (hot.data ?? [])
        .slice(0, HOT_TAGS)
        .map((tag) => mapHotTagToOption(tag, locale, userId))
        .filter((tag): tag is PublishTagOption => tag !== null),
    [hot.data, locale, userId],
  )
  const competitions = useMemo(
    () =>
      (running.data ?? []).flatMap((competition) => {
        const value = normalizeIdText(competition.hashtagId) || normalizeIdText(competition.id)
        return value ? { label: String(competition.title ?? ''), value } : []
      }),
    [running.data],
  )
  return {
    hotTags,
    competitions,
    isLoaded: !hot.loading && !running.loading,
    /** Lists that did not come: what they would show is not gone for all that. */
    lacksTags: hot.data === null,
    lacksCompetitions: running.data === null,
  }
}
