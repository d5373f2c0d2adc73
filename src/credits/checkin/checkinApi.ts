/*
 * Sends the requests of the daily check-in and passes each answer through a reader for its shape.
 * All of them carry the same activity code, and a make-up adds its date. The calendar and the
 * rules take a signal, so a closed modal can cancel them; a check-in or make-up takes none and
 * cannot be called back.
 */
import { getAs, postAs } from '#/core/http/getAs'
import { listReader, recordReader } from '#/core/readRecord'

const activity = { activity_code: 'daily_sign_in_30' }

interface CheckinDay {
  /**
   * Compared as text with the local date. The day's number comes from its place in the list.
   */
  date: string
  is_signed_in: boolean
  has_special_reward: boolean
}

export interface CheckinCalendarAnswer {
  days?: CheckinDay[] | null
  continuous_days?: number | null
  remaining_makeup_count?: number | null
}

export interface CheckinRule {
  /**
   * Only exactly 1 counts as active.
   */
  is_active: number
  rule_type: string
  is_extra_reward: number
  /** The day of a streak that is rewarded. */
  days: number
  reward_amount?: number | null
}

export interface CheckinResult {
  /**
   * Can be false although the request itself succeeded, so callers check both.
   */
  success: boolean
  /** Why not. */
  message?: string
  record?: {
    /**
     * Goes before the sum of the two parts below, which is used only where this is no number.
     */
    total_reward_points?: number
    base_reward_points: number
    extra_reward_points: number
    continuous_days: number
  }
}

const readCalendar = recordReader<CheckinCalendarAnswer>({
  counts: ['continuous_days', 'remaining_makeup_count'],
  others: { days: listReader(recordReader<CheckinDay>({ texts: ['date'] })) },
})
const readRules = recordReader<{ rules?: CheckinRule[] }>({
  others: {
    rules: listReader(
      recordReader<CheckinRule>({
        counts: ['is_active', 'is_extra_reward', 'days', 'reward_amount'],
      }),
    ),
  },
})

const readResult = recordReader<CheckinResult>({
  texts: ['message'],
  others: {
    record: recordReader<NonNullable<CheckinResult['record']>>({
      counts: [
        'total_reward_points',
        'base_reward_points',
        'extra_reward_points',
        'continuous_days',
      ],
    }),
  },
})

export const checkinApi = {
  calendar: (signal?: AbortSignal) =>
    getAs(readCalendar, '/sign-in/calendar', activity, { signal }),
  rules: (signal?: AbortSignal) => getAs(readRules, '/sign-in/rules', activity, { signal }),
  sign: () => postAs(readResult, '/sign-in/sign', activity),
  makeUp: (date: string) =>
    postAs(readResult, '/sign-in/makeup', { ...activity, makeup_date: date }),
}
