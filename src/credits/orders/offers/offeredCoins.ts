import type { RechargeRetentionOffer } from '#/data/credits/rechargeApi'
import { toFigure } from '#/credits/recharge/packageFigures'

/** All the coins that an offered package brings. */
export const offeredCoins = ({ package: pkg = {} }: RechargeRetentionOffer) =>
  Math.max(0, toFigure(pkg.totalPoints)) ||
  toFigure(pkg.basePoints) +
    toFigure(pkg.originalBonusPoints) +
    toFigure(pkg.firstRechargeBonusPoints) +
    toFigure(pkg.extraRetentionPoints)
