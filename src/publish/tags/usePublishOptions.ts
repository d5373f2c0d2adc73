import { useMemo } from 'react'
import { isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { getCompetitions } from '#/data/competitions/competitionApi'
import { getTagsHot } from '#/data/tags/tagApi'
import { mapHotTagToOption, type PublishTagOption } from './publishTags'

const HOT_TAGS = 8
/** After so many lost answers in a row a post goes out without what they would have offered. */
const MOST_TRIES = 4

export interface CompetitionOption {
  label: string
  /** The tag that enters a post into it. */
  value: string
}

/** A list that is asked for until it has come. `isSettled`: it has, or a post waits for it no longer. */
function useOffer<T>(call: (signal: AbortSignal) => Promise<ApiResponse<T>>, key: string) {
  const answer = useAnswer(call, key, (before) => before)
  useAskedAgain(answer)
  // Its own "loading": a post waits also while this is asked for again.
  const { data, loading, error, failures } = answer
  const isLost = error !== null && isInDoubt({ success: false, error })
  return { data, isSettled: failures >= MOST_TRIES || !(loading || isLost) }
}

/** What the server offers: the tags of the day, and the competition that runs. */
export function usePublishOptions(locale: string, userId: string, fromCompetition: boolean) {
  const key = [locale, userId, fromCompetition].join()
  const hot = useOffer((signal) => getTagsHot({ page: 1, size: HOT_TAGS }, { signal }), key)
  const running = useOffer(
    (signal) => getCompetitions({ page: 1, size: 1, status: 'active' }, { signal }),
    key,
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
    areTagsSettled: hot.isSettled,
    areCompetitionsSettled: running.isSettled,
    /** Lists that did not come: what they would show is not gone for all that. */
    lacksTags: hot.data === null,
    lacksCompetitions: running.data === null,
  }
}
