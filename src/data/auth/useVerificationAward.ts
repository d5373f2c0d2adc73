import { useEffect, useState } from 'react'
import { getPublicSetting } from '#/data/settings/publicSettings'

/** Known from an earlier opening, so that the figure stands there at once. */
let lastAmount = ''

/** The coins that a verified e-mail address earns, as text; "" until they are known. */
export function useVerificationAward(enabled: boolean) {
  const [amount, setAmount] = useState(lastAmount)
  useEffect(() => {
    if (!enabled) return
    let gone = false
    void getPublicSetting('verification_award').then((answer) => {
      if (!answer.success) return
      lastAmount = String(answer.data?.value ?? '').trim()
      if (!gone) setAmount(lastAmount)
    })
    return () => {
      gone = true
    }
  }, [enabled])
  return { amount }
}
