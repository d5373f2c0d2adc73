import { expect, test } from 'vitest'
import type { PointPackage } from '#/data/credits/rechargeApi'
import {
  formatRatio,
  formatRechargePackagePrice,
  getPointPackageRetentionBonusCoins,
  getPointPackageTotalCoins,
  getRechargeRetentionPackageSummary,
} from './packageFigures'
import { pickDefaultRechargePackageId } from './packageTiers'
import { isPayUrl } from '#/credits/recharge/payment/payUrl'

const pkg = (fields: Partial<PointPackage>): PointPackage => ({ id: '1', ...fields })

test.each<[Partial<PointPackage>, number]>([
  [{ points: 300, bonusPoints: 30 }, 330],
  [{ points: '300', bonusPoints: 0, bonusFixed: 50 }, 350],
  [{ points: 300, totalPoints: '500', firstRechargeBonusPoints: 100 }, 600],
  [{ points: 'many' }, 0],
])('a package of %o brings %i coins', (fields, coins) => {
  expect(getPointPackageTotalCoins(pkg(fields))).toBe(coins)
})

test.each([
  [0.1, '10%'],
  [0.125, '12.5%'],
  [1, '100%'],
  [15, '15%'],
  [12.34, '12.3%'],
  [0, undefined],
])('a rate of %f reads %s', (ratio, text) => expect(formatRatio(ratio)).toBe(text))

test.each([
  ['30.00', ' CNY ', '¥30'],
  [4.99, 'USD', 'USD 4.99'],
  [undefined, undefined, '¥0'],
])('a price of %s %s reads %s', (price, currency, text) => {
  expect(formatRechargePackagePrice(price, currency)).toBe(text)
})

test('an offer adds to the coins that are paid for', () => {
  expect(getPointPackageRetentionBonusCoins(pkg({ points: 125 }))).toBe(13)
  const first = { bonusRatio: 0.1, firstRechargeBonusRatio: 1, firstRechargeBonusPoints: 300 }
  expect(
    getRechargeRetentionPackageSummary(pkg({ points: 300, bonusPoints: 30, ...first })),
  ).toMatchObject({
    originalBonusRatioLabel: '10%+100%',
    originalTotalCoins: 630,
    retentionTotalCoins: 660,
  })
})

test('the package chosen at first is the one at about 30', () => {
  const packages = [10, 29.6, 60].map((price) => pkg({ id: String(price), price }))
  expect(pickDefaultRechargePackageId(packages)).toBe('29.6')
  expect(pickDefaultRechargePackageId([])).toBeNull()
})

test.each([
  ['https://pay.test/1', true],
  ['javascript:alert(1)', false],
  ['data:text/html,x', false],
  ['', false],
])('%s can be a payment page: %s', (url, can) => expect(isPayUrl(url)).toBe(can))
