/*
 * Stands between a create button and what it opens. `pass` first asks for a signed-in user, then
 * acts on the verification status: verified goes on, unverified gets a warning and the dialog, and
 * loading puts the press on hold until the effect sees the status settle. The caller has to render
 * `dialog`, or nothing appears.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useEmailVerificationProfile } from '#/data/auth/useEmailVerificationProfile'
import { toast } from '#/ui/feedback'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'

const EmailVerificationModal = lazyLayer(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)

/** Only people with a verified e-mail address make groups; others are asked to verify one. */
export function useCreateGate(request: string, onPass: () => void) {
  const signedIn = useSignInGate()
  const { status } = useEmailVerificationProfile()
  /** The button was pressed before it was known whether the address is verified. */
  const [isWaiting, setIsWaiting] = useState(false)
  const [isVerifying, setIsVerifying] = useState(false)

  const decide = () => {
    // Also ends the waiting: once the status has settled this stores false, so one press is
    // answered once.
    setIsWaiting(status === 'loading')
    if (status === 'verified') onPass()
    if (status === 'unverified') {
      toast.warning(request)
      setIsVerifying(true)
    }
  }
  // Lets the effect use the current status and onPass without running again whenever the caller
  // passes a new function.
  const settle = useEffectEvent(decide)
  useEffect(() => {
    if (isWaiting && status !== 'loading') settle()
  }, [isWaiting, status])

  const close = () => setIsVerifying(false)
  return {
    pass: () => {
      if (signedIn()) decide()
    },
    // Opens the dialog directly, with neither the warning nor a look at the status.
    verify: () => setIsVerifying(true),
    dialog: (
      <WhenFirst wanted={isVerifying} onClose={close}>
        <EmailVerificationModal open={isVerifying} onClose={close} />
      </WhenFirst>
    ),
  }
}
