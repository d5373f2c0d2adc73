import { twoDigits } from '#/core/format/localTime'
import { isPostEmailUnbound, type PostPermission } from '#/data/posts/publishingApi'

/** The server's record and when it came: some of its times count from there. */
export interface ReceivedPermission extends PostPermission {
  receivedAt: number
}

const DAY = 86_400_000

const timeOf = (text?: string) => {
  const time = text ? Date.parse(text) : NaN
  return Number.isNaN(time) ? null : time
}

/** When posting unlocks for a new account; null when no time is known. */
export function resolvePostUnlockTime(record: ReceivedPermission | null): number | null {
  if (!record) return null
  const registeredAt = timeOf(record.registeredAt)
  if (registeredAt !== null) return registeredAt + DAY
  const unlockAt = timeOf(record.unlockAt)
  if (unlockAt !== null) return unlockAt
  const seconds = Number(record.remainingSeconds) || 0
  return seconds > 0 ? record.receivedAt + seconds * 1000 : null
}

export function getPostUnlockRemainingSeconds(record: ReceivedPermission | null, now: number) {
  const unlockTime = resolvePostUnlockTime(record)
  return unlockTime === null ? 0 : Math.max(0, Math.ceil((unlockTime - now) / 1000))
}

/** Whether something is left to do before a first post: agree, prove an address, or wait. */
export const isPostAgreementRequired = (record: ReceivedPermission, now: number) =>
  record.agreementAccepted !== true ||
  isPostEmailUnbound(record) ||
  getPostUnlockRemainingSeconds(record, now) > 0

export const allowsPosting = (record: PostPermission) =>
  !isPostEmailUnbound(record) && record.agreementAccepted === true && record.canPost === true

/** What keeps a person from posting for now, once nothing is left to agree to. */
export function refusalModeOf(record: PostPermission): 'daily-limit' | 'restricted' | null {
  if (record.canPost === true) return null
  const { dailyPostLimit = 0, dailyPostCount = 0, reason } = record
  const isUsedUp = dailyPostLimit > 0 && dailyPostCount >= dailyPostLimit
  return isUsedUp || /daily|day_limit|quota/i.test(reason ?? '') ? 'daily-limit' : 'restricted'
}

const DATE_LOCALES: Partial<Record<string, string>> = {
  'pt-br': 'pt-BR',
  'pt-pt': 'pt-PT',
  hi: 'hi-IN',
}

export function formatPostUnlockTime(time: number, locale: string): string {
  const date = new Date(time)
  if (['zh-hans', 'zh-hant', 'jp'].includes(locale)) {
    const hours = locale === 'zh-hans' ? '时' : '時'
    const day = `${date.getMonth() + 1}月${date.getDate()}日`
    return `${day} ${date.getHours()}${hours}${twoDigits(date.getMinutes())}分`
  }
  return date.toLocaleString(DATE_LOCALES[locale] ?? 'en-US', {
    month: 'short',
    day: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
  })
}

/** "30:00:00" for thirty hours. */
export function formatCountdownClock(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds))
  return [Math.floor(whole / 3600), Math.floor(whole / 60) % 60, whole % 60]
    .map(twoDigits)
    .join(':')
}
