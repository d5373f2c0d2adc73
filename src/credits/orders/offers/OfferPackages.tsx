/*
 * Draws a button for each package and reports a click by id, keeping no selection of its own. The
 * caller passes the chosen package back as `shown`, which moves the check mark and scrolls that
 * button into view.
 */
import { Check } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { useTexts } from '#/core/language/texts'
import type { PointPackage } from '#/data/credits/rechargeApi'
import {
  getRechargePackageCardCopy,
  getRechargePackageIconOrder,
  getRechargePackageIconSrc,
} from '#/credits/recharge/packages/packageTiers'
import styles from './OfferPackages.module.css'

interface Props {
  packages: PointPackage[]
  /**
   * Must be the very object from `packages`, since it is compared by identity; an equal copy would
   * leave no button pressed.
   */
  shown: PointPackage | undefined
  disabled: boolean
  onSelect: (id: string) => void
}

/** All packages in one row; the offer holds for whichever is chosen. */
export function OfferPackages({ packages, shown, disabled, onSelect }: Props) {
  const t = useTexts('rechargePage')
  const row = useRef<HTMLDivElement>(null)
  // Runs after the DOM has the new `aria-pressed`, so the query finds the new choice. It depends
  // on the id, so a reloaded list with the same choice does not scroll again.
  useEffect(() => {
    const chosen = row.current?.querySelector('[aria-pressed=true]')
    chosen?.scrollIntoView({ block: 'nearest', inline: 'center' })
  }, [shown?.id])
  // Six packages keep the plain row; the seventh adds the `long` style.
  return (
    <div ref={row} className={`${styles.row} ${packages.length > 6 ? styles.long : ''}`}>
      {packages.map((pkg) => (
        <button
          key={pkg.id}
          type="button"
          className={styles.package}
          aria-pressed={pkg === shown}
          disabled={disabled}
          onClick={() => onSelect(pkg.id)}
        >
          <span className={styles.picture}>
            <img
              src={getRechargePackageIconSrc(getRechargePackageIconOrder(pkg.id, packages))}
              alt=""
              width={36}
              height={36}
            />
            {pkg === shown && <Check className={styles.check} size={12} aria-hidden />}
          </span>
          {getRechargePackageCardCopy(pkg, t).title}
        </button>
      ))}
    </div>
  )
}
