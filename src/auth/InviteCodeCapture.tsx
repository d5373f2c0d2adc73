import { useEffect } from 'react'
import { useSearchParams } from 'react-router'
import { useUIStore } from '#/core/useUIStore'
import { persistInviteCode } from '#/data/attribution/inviteCode'

/** Keeps the invite code of an invitation link and opens the registration. */
export function InviteCodeCapture() {
  const code = useSearchParams()[0].get('inviteCode')?.trim()
  useEffect(() => {
    if (!code) return
    persistInviteCode(code)
    useUIStore.getState().showLoginModal({ mode: 'register' })
  }, [code])
  return null
}
