/*
 * Lets somebody choose a package and pay for it with the offer, or leave. The selection belongs to
 * the caller: a click goes up through `onSelectPackage` and returns as `selectedPackageId`, from
 * which the package, its figures and the price on the button are derived. Paying only sets the
 * busy state here, while closing the modal is up to the caller.
 */
import { useBusy } from '#/core/requests/useBusy'
import { useLocale } from '#/core/language/locale'
import { formatText, useTexts } from '#/core/language/texts'
import type { PointPackage } from '#/data/credits/rechargeApi'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import { getRechargeRetentionCopy } from '#/credits/orderTexts'
import { formatRechargePackagePrice } from '#/credits/recharge/packages/packageFigures'
import { OfferFigures } from './OfferFigures'
import { OfferHeadline } from './OfferHeadline'
import { OfferPackages } from './OfferPackages'
import styles from './RechargeRetentionOfferModal.module.css'

/**
 * In `useRetentionOffers` leaving clears the open flag, and a payment still waiting for its report
 * then stops before anything is ordered.
 */
interface Props {
  packages: PointPackage[]
  selectedPackageId: string | undefined
  onSelectPackage: (id: string) => void
  /** Leaves at once, also while a payment is being prepared. */
  onLeave: () => void
  /** The modal stays until its caller takes it away. */
  onPay: (pkg: PointPackage) => Promise<unknown>
}

/** Over the whole coin shop, for who is about to leave it: more coins for any package, once. */
export default function RechargeRetentionOfferModal({ packages, onLeave, ...props }: Props) {
  const locale = useLocale()
  const copy = getRechargeRetentionCopy(locale)
  const currency = useTexts('rechargePage')('defaultCurrency')
  // Locks the packages during a payment, so the figures on screen stay those of the package handed
  // to `onPay`. The leave button is not locked.
  const [paying, during] = useBusy()
  // An id that is not in the list falls back to the first package: with a and b on offer and c
  // selected, a is shown and paid for, though the caller still holds c. An empty list gives
  // undefined, which disables payment.
  const shown = packages.find(({ id }) => id === props.selectedPackageId) ?? packages[0]
  const price = formatRechargePackagePrice(shown?.price, shown?.currency, currency)

  // Closing the modal and the leave button take the same path, so both count as turning the offer
  // down.
  return (
    <KvModal visible fullscreen onClose={onLeave}>
      <div className={`${styles.screen} overflow-y-auto`}>
        <section role="dialog" aria-modal aria-label={copy.oneTimeOnly} className={styles.dialog}>
          <OfferPackages
            packages={packages}
            shown={shown}
            disabled={paying}
            onSelect={props.onSelectPackage}
          />
          <div className={styles.card}>
            <OfferHeadline copy={copy} />
            <OfferFigures pkg={shown} price={price} copy={copy} />
            <KvButton
              look="primary"
              className={styles.pay}
              busy={paying}
              disabled={!shown}
              onClick={() => shown && void during(async () => void (await props.onPay(shown)))}
            >
              {formatText(copy.directPay, { price })}
            </KvButton>
            <button type="button" className={styles.leave} onClick={onLeave}>
              {copy.leave}
            </button>
          </div>
        </section>
      </div>
    </KvModal>
  )
}
