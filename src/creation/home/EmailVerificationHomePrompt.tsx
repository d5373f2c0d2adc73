import { useEffect, useRef, useState } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { safeLocal } from '#/core/safeStorage'
import { useSplashIsOver } from '#/data/ads/useSplashIsOver'
import { useEmailVerificationProfile } from '#/data/auth/useEmailVerificationProfile'
import { getRechargePendingOrderRecord } from '#/data/credits/rechargePendingOrder'

const EmailVerificationModal = lazyExtra(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)

/** User ids, each with the week in which this device has asked them last. */
const STORAGE_KEY = 'mivo:email-prompt-weeks'
const currentWeek = () => String(Math.floor(Date.now() / (7 * 86_400_000)))

/** Invites one signed-in user, once a week, to verify the e-mail address. Give it the id as key. */
export default function EmailVerificationHomePrompt({ userId }: { userId: string }) {
  const { status } = useEmailVerificationProfile()
  const maySee = useSplashIsOver()
  const [isOpen, setIsOpen] = useState<boolean>()
  const asked = useRef(false)

  useEffect(() => {
    if (!maySee || status !== 'unverified' || asked.current) return
    // It would cover the news of a payment, and can wait for the next visit.
    if (getRechargePendingOrderRecord(userId)?.open) return
    const weeks = (safeLocal.getJson(STORAGE_KEY) ?? {}) as Record<string, string>
    if (weeks[userId] === currentWeek()) return
    asked.current = true
    safeLocal.setJson(STORAGE_KEY, { ...weeks, [userId]: currentWeek() })
    setIsOpen(true)
  }, [maySee, status, userId])

  return (
    isOpen !== undefined && (
      // It stays open on success: its last page is the reward.
      <EmailVerificationModal open={isOpen} onClose={() => setIsOpen(false)} />
    )
  )
}
