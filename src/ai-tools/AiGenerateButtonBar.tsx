import { Sparkles } from 'lucide-react'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import {
  readCreditsBalance,
  refreshCreditsBalanceFromApi,
} from '#/data/credits/refreshCreditsBalance'
import { displayedCoins, useDisplayCreditsBalance } from '#/data/credits/useDisplayCreditsBalance'
import { KvCheckbox } from '#/ui/controls/KvCheckbox'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { toast } from '#/ui/feedback'
import { KvSpin } from '#/ui/states/KvSpin'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import styles from './AiGenerateButtonBar.module.css'

const RechargePromptDrawer = lazyLayer(() => import('./RechargePromptDrawer'))

interface Props {
  /** Not called for a signed-in person who is short of coins. */
  onClick?: () => void
  /** A submit is under way. */
  loading?: boolean
  loadingText?: string
  disabled?: boolean
  /** The form is not complete: grey, but a press still reaches `onClick`, which says what is missing. */
  inactive?: boolean
  /** An earlier press may have taken the coins: the next one reaches `onClick`, which finds out. */
  mayBePaid?: boolean
  pointsCost?: number
  /** The balance that the header shows, unless given. */
  remainingPoints?: number
  /** Told only while there is a price that a signed-in person has to pay. */
  onCreditsSufficiencyChange?: (sufficient: boolean) => void
  syncToWorksWall?: boolean
  onSyncToWorksWallChange?: (sync: boolean) => void
  hiddenSyncToWorksWall?: boolean
  /** Coins that showing the result on the works wall earns. */
  syncReward?: number
  /** Makes a high price hard to overlook. */
  costHighlight?: boolean
}

/** The foot of every generation form: what a run costs, what is left, and the button that starts it. */
export function AiGenerateButtonBar({
  onClick,
  loading = false,
  loadingText,
  disabled = false,
  inactive = false,
  mayBePaid = false,
  pointsCost = 0,
  remainingPoints,
  onCreditsSufficiencyChange,
  syncToWorksWall = false,
  onSyncToWorksWallChange,
  hiddenSyncToWorksWall = false,
  syncReward = 1,
  costHighlight = false,
}: Props) {
  const t = useTexts('creation.aiTool')
  const warnings = useTexts('creation.rechargePromptDrawer')
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const displayedBalance = useDisplayCreditsBalance()
  const [isDrawerShown, setDrawerShown] = useState(false)
  const [isReading, setReading] = useState(false)

  const isBusy = loading || isReading
  const balance = remainingPoints ?? displayedBalance
  const mustPay = signedIn && pointsCost > 0
  const sufficient = !mustPay || balance >= pointsCost
  useEffect(() => {
    if (mustPay) onCreditsSufficiencyChange?.(sufficient)
  }, [mustPay, sufficient, onCreditsSufficiencyChange])

  // The price is compared with the coins, which may have been bought or given back elsewhere.
  useEffect(() => {
    if (signedIn) void refreshCreditsBalanceFromApi()
  }, [signedIn])

  const now = useRef({ onClick, pointsCost })
  useLayoutEffect(() => {
    now.current = { onClick, pointsCost }
  })
  /** What the button said when the pointer came down: a field tells its value only when it is left. */
  const costPressed = useRef<number>(null)

  const press = async () => {
    const isNewPrice = costPressed.current !== null && costPressed.current !== pointsCost
    costPressed.current = null
    // Nobody pays another price than the one they pressed: now they see the new one.
    if (isNewPrice) return
    if (inactive || mayBePaid || sufficient) return onClick?.()
    if (remainingPoints === undefined) {
      setReading(true)
      const isKnown = await readCreditsBalance()
      setReading(false)
      if (now.current.pointsCost !== pointsCost) return
      // Where nobody can say what is left, the backend decides.
      if (!isKnown || displayedCoins() >= pointsCost) return now.current.onClick?.()
    }
    toast.warning(warnings('insufficientCoins'))
    setDrawerShown(true)
  }

  // Cut at the price, which alone is highlighted.
  const [beforeCost, afterCost] = t('pointsCost').split('{points}')
  return (
    <div className={styles.bar}>
      <div className={styles.row}>
        {!hiddenSyncToWorksWall && (
          <label className={styles.sync}>
            <KvCheckbox checked={syncToWorksWall} onChange={onSyncToWorksWallChange} />
            <span>
              {t.rich(
                'syncToWorksWallReward',
                { points: syncReward },
                { coins: <b className={styles.gold} /> },
              )}
            </span>
          </label>
        )}
        <span className={styles.remaining}>
          {restored && t('remainingPoints', { points: balance })}
        </span>
      </div>
      <SteadyButton
        className={`${styles.button} ${disabled || inactive ? styles.grey : ''}`}
        disabled={disabled && !isBusy}
        resting={isBusy}
        aria-busy={isBusy}
        onPointerDown={() => {
          costPressed.current = pointsCost
        }}
        onClick={() => void press()}
      >
        {isBusy ? (
          <>
            <KvSpin size={18} />
            {loadingText ?? t('generating')}
          </>
        ) : (
          <>
            <Sparkles size={18} aria-hidden />
            {t('generateButton')}
            <span className={styles.cost}>
              （{beforeCost}
              <span className={costHighlight ? styles.high : ''}>{pointsCost}</span>
              {afterCost}）
            </span>
          </>
        )}
      </SteadyButton>
      <WhenFirst wanted={isDrawerShown} onClose={() => setDrawerShown(false)}>
        <RechargePromptDrawer show={isDrawerShown} onClose={() => setDrawerShown(false)} />
      </WhenFirst>
    </div>
  )
}
