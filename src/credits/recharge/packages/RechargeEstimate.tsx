import { useTexts } from '#/core/language/texts'
import type { PointPackage } from '#/data/credits/rechargeApi'
import { getPointPackageTotalCoins } from './packageFigures'
import look from '#/credits/recharge/rechargeLook.module.css'
import styles from './RechargeEstimate.module.css'

/** What a picture and a video cost on average, in coins. */
const PER_IMAGE = 38
const PER_VIDEO = 88

interface Props {
  pkg: PointPackage | undefined
  locale: string
  /** Until then the line keeps its place without saying "0 images". */
  isKnown: boolean
}

/** What can be made with the coins of the chosen package. */
export function RechargeEstimate({ pkg, locale, isKnown }: Props) {
  const t = useTexts('rechargePage', locale)
  const coins = pkg ? getPointPackageTotalCoins(pkg) : 0
  const [before, rest = ''] = t('estimatedGenerations').split('{images}')
  const [between, after] = rest.split('{videos}')
  return (
    <p className={styles.estimate} style={isKnown ? undefined : { visibility: 'hidden' }}>
      {before}
      <strong className={look.accent}>{Math.floor(coins / PER_IMAGE)}</strong>
      {between}
      <strong className={look.accent}>{Math.floor(coins / PER_VIDEO)}</strong>
      {after}
    </p>
  )
}
