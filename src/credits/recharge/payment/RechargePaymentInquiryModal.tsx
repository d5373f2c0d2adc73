import { useId } from 'react'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { getRechargeRetentionCopy } from '#/credits/orderTexts'
import styles from './RechargePaymentInquiryModal.module.css'

interface Props {
  locale: string
  busy: boolean
  onClose: () => void
  onContinue: () => void
  onCompleted: () => void
}

/** For who comes back from the payment page, which tells nobody how it went. */
export default function RechargePaymentInquiryModal({ locale, busy, onClose, ...props }: Props) {
  const copy = getRechargeRetentionCopy(locale)
  const descriptionId = useId()
  return (
    <KvModal visible onClose={busy ? undefined : onClose}>
      <DialogCard
        className={styles.card}
        title={copy.paymentInquiryTitle}
        aria-describedby={descriptionId}
        busy={busy}
        onClose={onClose}
        buttons={
          <>
            <KvButton disabled={busy} onClick={props.onContinue}>
              {copy.continueRecharge}
            </KvButton>
            <KvButton look="primary" disabled={busy} onClick={props.onCompleted}>
              {copy.completed}
            </KvButton>
          </>
        }
      >
        <img
          className={styles.coins}
          src="/images/recharge-retention/58c29b53-b7ca-476d-bc39-f874b2caa463.png"
          alt=""
          width={110}
          height={90}
        />
        <p id={descriptionId} className={styles.description}>
          {copy.paymentInquiryDescription}
        </p>
      </DialogCard>
    </KvModal>
  )
}
