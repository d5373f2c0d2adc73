import type { Texts } from '#/core/language/texts'
import type { OrvaneTexts } from '#/core/language/catalogTypes'
import type { PointPackage } from '#/data/credits/rechargeApi'

type RechargeTexts = Texts<OrvaneTexts['rechargePage']>

/** The texts that belong to a price. Two of them are named after what the package once cost. */
const TIERS: Record<number, 10 | 30 | 60 | 98 | 198 | 499> = {
  10: 10,
  30: 30,
  60: 60,
  100: 98,
  200: 198,
  500: 499,
}

const priceOf = ({ price }: PointPackage) =>
  String(price ?? '').trim() ? Math.round(Number(price)) : NaN

/** What a package is called: by its price, or by the backend where the price is unusual. */
export function getRechargePackageCardCopy(pkg: PointPackage, t: RechargeTexts) {
  const tier = TIERS[priceOf(pkg)]
  return tier
    ? { title: t(`packageTier${tier}Title`), description: t(`packageTier${tier}Description`) }
    : { title: pkg.name?.trim() || '—', description: pkg.description?.trim() ?? '' }
}

const ICONS = ['basic', 'standard', 'advanced', 'royal', 'ultimate', 'diamond']

/** Dearer packages have richer pictures: by their place among all that are sold. */
export function getRechargePackageIconSrc(position: number): string {
  const place = Number.isInteger(position) && position > 0 ? position : 0
  return `/images/recharge-package-${ICONS[place] ?? 'diamond'}.webp`
}

export const getRechargePackageIconOrder = (id: string, packages: PointPackage[]) =>
  Math.max(
    0,
    packages.findIndex((pkg) => pkg.id === id),
  )

const isSold = (pkg: PointPackage) => pkg.id !== '' && pkg.isActive !== false

/** What most people buy. */
export const pickDefaultRechargePackageId = (packages: PointPackage[]): string | null =>
  (
    packages.find((pkg) => isSold(pkg) && priceOf(pkg) === 30) ??
    packages.find(isSold) ??
    packages[0]
  )?.id ?? null

export const pickDefaultRetentionPackageId = (
  packages: PointPackage[],
  currentId?: string | null,
): string | null =>
  (
    packages.find((pkg) => isSold(pkg) && pkg.isDefaultForRetention === true) ??
    packages.find((pkg) => isSold(pkg) && pkg.id === currentId) ??
    packages.find(isSold) ??
    packages[0]
  )?.id ?? null
