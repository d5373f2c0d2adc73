import { memo } from 'react'
import { useTexts } from '#/core/language/texts'
import type { PointPackage } from '#/data/credits/rechargeApi'
import {
  formatRechargePackagePrice,
  getPointPackageBonusRatioPercentLabel,
  getPointPackageFirstRechargeBonusRatioPercentLabel,
  getPointPackageTotalCoins,
  isFirstRechargePackage,
} from './packageFigures'
import { getRechargePackageCardCopy, getRechargePackageIconSrc } from './packageTiers'
import look from '#/credits/recharge/rechargeLook.module.css'
import styles from './RechargePackageCard.module.css'

interface Props {
  pkg: PointPackage
  locale: string
  /** Its place among all that is sold, which decides its picture. */
  order: number
  active: boolean
  disabled: boolean
  onSelect: (id: string) => void
}

/** A package of coins: what it is, what it brings and what it costs. */
export const RechargePackageCard = memo(function RechargePackageCard({
  pkg,
  locale,
  order,
  active,
  disabled,
  onSelect,
}: Props) {
  const t = useTexts('rechargePage', locale)
  const { title, description } = getRechargePackageCardCopy(pkg, t)
  const bonus = getPointPackageBonusRatioPercentLabel(pkg)
  const firstBonus = getPointPackageFirstRechargeBonusRatioPercentLabel(pkg)
  return (
    <button
      type="button"
      className={`${styles.card} ${active ? look.chosen : look.choice}`}
      aria-pressed={active}
      disabled={disabled}
      onClick={() => onSelect(pkg.id)}
    >
      {isFirstRechargePackage(pkg) && (
        <span className={styles.badge}>{t('firstRechargeBonus')}</span>
      )}
      <img src={getRechargePackageIconSrc(order)} alt="" width={36} height={36} />
      <strong className={styles.title}>{title}</strong>
      {/* Two thoughts, one a line. */}
      {description && (
        <span className={styles.description}>{description.replace(/( ·|・) ?/, '$1\n')}</span>
      )}
      <span className={styles.figures}>
        <span className={styles.label}>{t('coinsReceived')}</span>
        <strong>
          {getPointPackageTotalCoins(pkg)} {t('points')}
        </strong>
        <span className={styles.label}>{t('bonusRatioLabel')}</span>
        <strong>
          {bonus ?? (firstBonus ? '' : '—')}
          {firstBonus && (
            <span className={look.accent}>
              {bonus && '+'}
              {firstBonus}
            </span>
          )}
        </strong>
      </span>
      <span className={styles.price}>{formatRechargePackagePrice(pkg.price, pkg.currency)}</span>
    </button>
  )
})

export const RechargePackageCardSkeleton = () => (
  <div className={`${styles.card} ${look.choice} ${look.waiting}`} />
)
