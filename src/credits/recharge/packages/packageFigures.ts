import type { Figure, OfferedPackage, PointPackage } from '#/data/credits/rechargeApi'

/** A figure as the backend writes it; 0 for none and for what is no number. */
export function toFigure(value: Figure | undefined): number {
  const number = Number(value ?? 0)
  return Number.isFinite(number) ? number : 0
}

export function formatRechargePackagePrice(
  price: Figure | undefined,
  currency: string | undefined,
  defaultCurrency = 'CNY',
): string {
  const unit = currency?.trim() || defaultCurrency
  return ['CNY', '¥', ''].includes(unit) ? `¥${toFigure(price)}` : `${unit} ${toFigure(price)}`
}

export const isFirstRechargePackage = (pkg: PointPackage) =>
  toFigure(pkg.firstRechargeBonusPoints) > 0

export function getPointPackageTotalCoins(pkg: PointPackage): number {
  const bonus = toFigure(pkg.bonusPoints)
  const base = String(pkg.totalPoints ?? '').trim()
    ? toFigure(pkg.totalPoints)
    : toFigure(pkg.points) + (bonus > 0 ? bonus : toFigure(pkg.bonusFixed))
  return base + Math.max(0, toFigure(pkg.firstRechargeBonusPoints))
}

export const getPointPackageOriginalBonusCoins = (pkg: PointPackage) =>
  Math.max(0, getPointPackageTotalCoins(pkg) - toFigure(pkg.points))

/** What an offer adds: a part of the coins that are paid for, not of the bonus. */
export const getPointPackageRetentionBonusCoins = (pkg: PointPackage, ratio = 0.1) =>
  Number.isFinite(ratio) && ratio > 0 ? Math.round(toFigure(pkg.points) * ratio) : 0

/** The same package in an offer, for where the backend does not spell it out. */
export const getOfferedPackage = (pkg: PointPackage): OfferedPackage => ({
  price: pkg.price,
  currency: pkg.currency,
  totalPoints: getPointPackageTotalCoins(pkg) + getPointPackageRetentionBonusCoins(pkg),
  firstRechargeBonusPoints: pkg.firstRechargeBonusPoints,
  extraRetentionPoints: getPointPackageRetentionBonusCoins(pkg),
})

/** Up to 1 a rate is a fraction, above it a percentage: 0.125 and 12.5 are both "12.5%". */
export function formatRatio(value: Figure | undefined): string | undefined {
  const ratio = toFigure(value)
  if (ratio <= 0) return undefined
  return `${Math.round((ratio <= 1 ? ratio * 100 : ratio) * 10 + 1e-6) / 10}%`
}

export const getPointPackageBonusRatioPercentLabel = (pkg: PointPackage) =>
  formatRatio(pkg.bonusRatio)

/** Only a package that brings more the first time has such a rate. */
export const getPointPackageFirstRechargeBonusRatioPercentLabel = (pkg: PointPackage) =>
  isFirstRechargePackage(pkg) ? formatRatio(pkg.firstRechargeBonusRatio) : undefined

/** The figures of an offer: what the package brings without it and with it. */
export function getRechargeRetentionPackageSummary(pkg: PointPackage | undefined) {
  const total = pkg ? getPointPackageTotalCoins(pkg) : 0
  const extra = pkg ? getPointPackageRetentionBonusCoins(pkg) : 0
  const ratios = pkg
    ? [
        getPointPackageBonusRatioPercentLabel(pkg),
        getPointPackageFirstRechargeBonusRatioPercentLabel(pkg),
      ]
    : []
  return {
    originalBonusRatioLabel: ratios.filter(Boolean).join('+') || '—',
    originalBonusCoins: pkg ? getPointPackageOriginalBonusCoins(pkg) : 0,
    originalTotalCoins: total,
    retentionBonusCoins: extra,
    retentionTotalCoins: total + extra,
    firstRecharge: pkg !== undefined && isFirstRechargePackage(pkg),
  }
}
