/*
 * Offers an unpaid order again in a card rendered into the document body, for as long as
 * `useUnpaidOrderOffer` gives a record. Paying either leads to the shop or repeats the order from
 * the record, and success dismisses the offer just as the close button does. A ref carries the
 * record on screen into that asynchronous work, which would otherwise know only the one from the
 * click.
 */
import { X } from 'lucide-react'
import { useLayoutEffect, useRef } from 'react'
import { createPortal } from 'react-dom'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { formatText } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { KvButton } from '#/ui/controls/KvButton'
import { useLayer } from '#/ui/layers/useLayer'
import { formatRechargeRetentionCoins, getRechargeRetentionCopy } from '../orderTexts'
import { formatRatio, formatRechargePackagePrice } from '../recharge/packages/packageFigures'
import { giftPicture } from './offers/OfferHeadline'
import { offeredCoins } from './offers/offeredCoins'
import { hasLeftForAnother, orderAgain } from './orderAgain'
import { dismissUnpaidOrderOffer } from './offers/unpaidOrderOffer'
import { useUnpaidOrderOffer } from './offers/useUnpaidOrderOffer'
import styles from './RechargeRetentionReminder.module.css'

/** A card at the lower edge: the package that was ordered and never paid, with more coins. */
export function RechargeRetentionReminder() {
  const locale = useLocale()
  const navigate = useNavigate()
  const copy = getRechargeRetentionCopy(locale)
  const { userId, record } = useUnpaidOrderOffer()
  const [paying, during] = useBusy()
  const dismiss = () => dismissUnpaidOrderOffer(userId)
  // While a payment is being prepared the layer gets no way to dismiss the card, in step with the
  // disabled close button.
  useLayer(record !== null, paying ? undefined : dismiss)
  const shown = useRef(record)
  // The cleanup empties the ref when the card unmounts, and also before a changed record is
  // written, so `isAwaited` turns false once nothing is shown.
  useLayoutEffect(() => {
    shown.current = record
    return () => {
      shown.current = null
    }
  }, [record])
  if (!record) return null

  // An offer may come without its package. The card then leaves out the line with the coins and
  // has an empty price, but payment does not depend on it.
  const pkg = record.offer?.package
  // The payment page tells what the backend has not.
  const price = pkg ? formatRechargePackagePrice(pkg.price, pkg.currency) : ''
  // `during` keeps `paying` set until the work ends. The way to the shop returns early and leaves
  // the offer undismissed.
  const pay = () =>
    during(async () => {
      // One payment at a time: the shop asks about the one that this person has left for since.
      if (hasLeftForAnother(record)) return void navigate(localePath(locale, '/recharge'))
      // Compares users, not records: a newer record of the same person still counts as awaited,
      // while a change of user or a closed card does not.
      const isAwaited = () => shown.current?.userId === userId
      if (await orderAgain(record, locale, isAwaited)) dismiss()
    })
  // With status 'offered' the card is already visible but marked busy. The pay button waits for
  // 'consumed', which `reportUnpaidOrderOffer` stores once the backend has accepted the report.
  return createPortal(
    <section
      role="dialog"
      aria-label={copy.smallOneTimeOnly}
      aria-busy={paying || record.status === 'offered'}
      className={styles.card}
      data-skip-media-release
    >
      <button type="button" className={styles.close} disabled={paying} onClick={dismiss}>
        {copy.leave} <X size={14} role="img" aria-label={copy.close} />
      </button>
      <img className={styles.gift} src={giftPicture} alt="" width={83} height={83} />
      <div className={styles.words}>
        <p>
          {copy.nowRecharge} {copy.extraGift}
        </p>
        <strong>{formatRatio(pkg?.extraRetentionRatio) ?? '10%'}</strong>
        <span className={styles.once}>{copy.smallOneTimeOnly}</span>
      </div>
      {pkg && (
        <p className={styles.coins}>
          {copy.receivedCoinsThisTime}{' '}
          <strong>{formatRechargeRetentionCoins(offeredCoins(pkg), locale)}</strong>
        </p>
      )}
      <KvButton
        look="primary"
        className={styles.pay}
        busy={paying}
        disabled={record.status !== 'consumed' || !record.packageId || !record.paymentMethod}
        onClick={() => void pay()}
      >
        {formatText(copy.directPay, { price })}
      </KvButton>
    </section>,
    document.body,
  )
}
