/*
 * Sets the coins of a package without the offer against those with it. One summary from
 * `getRechargeRetentionPackageSummary` feeds both the list and the comparison below it, so the two
 * agree. The price arrives as finished text, because the modal prints the same one on its pay
 * button.
 */
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import type { PointPackage } from '#/data/credits/rechargeApi'
import { formatRechargeRetentionCoins, type RetentionCopy } from '#/credits/orderTexts'
import { getRechargeRetentionPackageSummary } from '#/credits/recharge/packages/packageFigures'
import styles from './OfferFigures.module.css'

interface Props {
  /**
   * Undefined when the modal has no packages; the summary is asked for all the same.
   */
  pkg: PointPackage | undefined
  price: string
  copy: RetentionCopy
}

const arrowPicture = '/images/recharge-retention/04e1afe2-3d01-4309-b18a-0d1207081547.svg'

/** The coins of a package as it is sold, and with the offer. */
export function OfferFigures({ pkg, price, copy }: Props) {
  const locale = useLocale()
  const t = useTexts('rechargePage')
  const figures = getRechargeRetentionPackageSummary(pkg)
  const number = (value: number) => formatRechargeRetentionCoins(value, locale)
  // Adds the translated unit to a number: 1200 becomes "1,200" in English grouping, followed by
  // the word for points. The comparison uses `number` alone, since its own words follow.
  const coins = (value: number) => `${number(value)} ${t('points')}`
  // The labels serve as React keys, so no two of them may be the same text. The extra coins stay
  // outside for their plus sign and their own style.
  const rows = [
    [copy.rechargeAmount, price],
    [copy.originalBonusRatio, figures.originalBonusRatioLabel],
    [copy.originalBonusCoins, coins(figures.originalBonusCoins)],
    [copy.originalReceived, coins(figures.originalTotalCoins)],
  ]
  return (
    <>
      <h2 className={styles.title}>
        {copy.currentPackage}
        {figures.firstRecharge && <span className={styles.badge}>{t('firstRechargeBonus')}</span>}
      </h2>
      <dl className={styles.rows}>
        {rows.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
        <div className={styles.extra}>
          <dt>{copy.extraGiftThisTime}</dt>
          <dd>+{coins(figures.retentionBonusCoins)}</dd>
        </div>
      </dl>
      <div className={styles.comparison}>
        <p className={styles.before}>
          <strong>{number(figures.originalTotalCoins)}</strong> {copy.originalReceivedCoins}
        </p>
        <img src={arrowPicture} alt="" width={24} height={24} />
        <p className={styles.after}>
          <strong>{number(figures.retentionTotalCoins)}</strong> {copy.receivedCoinsThisTime}
        </p>
      </div>
    </>
  )
}
