import { useEffect, useRef } from 'react'
import { useTexts } from '#/core/language/texts'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import { ScreenState } from '#/ui/states/ScreenState'
import { getRechargePackageIconOrder } from './packageTiers'
import { RechargePackageCard, RechargePackageCardSkeleton } from './RechargePackageCard'
import type { RechargeCheckout } from '#/credits/recharge/useRechargeCheckout'
import styles from './RechargePackageList.module.css'

/** The packages side by side, the chosen one in view. */
export function RechargePackageList({
  checkout,
  locale,
}: {
  checkout: RechargeCheckout
  locale: string
}) {
  const { packages, retentionPackages, selectedPackage } = checkout
  const t = useTexts('rechargePage', locale)
  const chosen = useRef<HTMLDivElement>(null)
  const chosenId = selectedPackage?.id
  useEffect(() => {
    chosen.current?.scrollIntoView({ inline: 'center', block: 'nearest' })
  }, [chosenId])

  if (!checkout.packagesLoaded)
    return (
      <div className={styles.waiting} role="status" aria-busy aria-label={t('loadingConfig')}>
        {[1, 2, 3, 4].map((place) => (
          <RechargePackageCardSkeleton key={place} />
        ))}
      </div>
    )
  if (checkout.packagesFailed)
    return (
      <ScreenState is="error" text={t('packagesLoadFailed')} onRetry={checkout.reloadPackages} />
    )
  if (!packages.length) return <p className={styles.empty}>{t('emptyAmount')}</p>
  return (
    <HorizontalScrollRow innerClassName={styles.row}>
      {packages.map((pkg, place) => (
        <div
          key={pkg.id || place}
          ref={pkg === selectedPackage ? chosen : undefined}
          data-package-id={pkg.id}
        >
          <RechargePackageCard
            pkg={pkg}
            locale={locale}
            order={getRechargePackageIconOrder(pkg.id, retentionPackages)}
            active={pkg === selectedPackage}
            disabled={checkout.submitting}
            onSelect={checkout.setSelectedPackageId}
          />
        </div>
      ))}
    </HorizontalScrollRow>
  )
}
