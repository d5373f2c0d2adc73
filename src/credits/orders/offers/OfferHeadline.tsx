/*
 * Renders a headline from the given texts; its 10% is fixed and does not follow the chosen
 * package.
 */
import type { RetentionCopy } from '#/credits/orderTexts'
import styles from './OfferHeadline.module.css'

/** What is offered, in large letters beside a present. */
export const OfferHeadline = ({ copy }: { copy: RetentionCopy }) => (
  <>
    <header className={styles.headline}>
      <img className={styles.gift} src={giftPicture} alt="" width={96} height={96} />
      <p className={styles.words}>
        <span>{copy.nowRecharge}</span> <span>{copy.extraGift}</span> <strong>10%</strong>
      </p>
    </header>
    <p className={styles.once}>{copy.oneTimeOnly}</p>
  </>
)

/**
 * `RechargeRetentionReminder` shows it too. The component above may use it because it reads the
 * name only when rendering.
 */
export const giftPicture = '/images/recharge-retention/3369efbf-6f58-4dc3-99d9-d76f6b6ea6d0.png'
