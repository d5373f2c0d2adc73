import { get, post } from '#/core/http/http'

const activity = { activity_code: 'daily_sign_in_30' }

export interface CheckinCalendarAnswer {
  days?: { date: string; is_signed_in: boolean; has_special_reward: boolean }[] | null
  continuous_days?: number | null
  remaining_makeup_count?: number | null
}

export interface CheckinRule {
  is_active: number
  rule_type: string
  is_extra_reward: number
  /** The day of a streak that is rewarded. */
  days: number
  reward_amount?: number | null
}

export interface CheckinResult {
  success: boolean
  /** Why not. */
  message?: string
  record?: {
    total_reward_points?: number
    base_reward_points: number
    extra_reward_points: number
    continuous_days: number
  }
}

export const checkinApi = {
  calendar: (signal?: AbortSignal) =>
    get<CheckinCalendarAnswer>('/sign-in/calendar', activity, { signal }),
  rules: (signal?: AbortSignal) =>
    get<{ rules?: CheckinRule[] }>('/sign-in/rules', activity, { signal }),
  sign: () => post<CheckinResult>('/sign-in/sign', activity),
  makeUp: (date: string) =>
    post<CheckinResult>('/sign-in/makeup', { ...activity, makeup_date: date }),
}
