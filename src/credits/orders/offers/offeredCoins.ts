import type { OfferedPackage } from '#/data/credits/rechargeApi'
import { toFigure } from '#/credits/recharge/packages/packageFigures'

/** All the coins that an offered package brings. */
export const offeredCoins = (pkg: OfferedPackage) =>
  Math.max(0, toFigure(pkg.totalPoints)) ||
  toFigure(pkg.basePoints) +
    toFigure(pkg.originalBonusPoints) +
    toFigure(pkg.firstRechargeBonusPoints) +
    toFigure(pkg.extraRetentionPoints)
