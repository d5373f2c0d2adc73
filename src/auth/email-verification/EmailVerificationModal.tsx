import { useState } from 'react'
import { useBusy } from '#/core/requests/useBusy'
import { KvModal } from '#/ui/layers/KvModal'
import { EmailVerificationPanel } from './EmailVerificationPanel'

interface Props {
  open: boolean
  onClose: () => void
  /** Called with the address when the reward is taken, just before `onClose`. */
  onVerified?: (email: string) => void
  zIndex?: number
}

/** Binds an e-mail address to the account, proves it with a mailed code and shows the reward. */
export default function EmailVerificationModal({ open, onClose, onVerified, zIndex }: Props) {
  const [wasOpen, setWasOpen] = useState(false)
  const [openings, setOpenings] = useState(0)
  if (open !== wasOpen) {
    setWasOpen(open)
    if (open) setOpenings(openings + 1)
  }
  // A call may outlive the opening that made it, and holds the next one's button back as well.
  const sending = useBusy()
  const verifying = useBusy()

  return (
    <KvModal visible={open} onClose={onClose} maskClosable closesOnEscape style={{ zIndex }}>
      {openings > 0 && (
        <EmailVerificationPanel
          key={openings}
          open={open}
          sending={sending}
          verifying={verifying}
          onClose={onClose}
          onVerified={onVerified}
        />
      )}
    </KvModal>
  )
}
