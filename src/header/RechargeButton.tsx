/*
 * Shows the coin balance in a pill with two buttons, one for the coins and one for the label. The
 * balance comes from the session store unless the caller gives a text, and `useFreshCredits` has
 * it read anew while the pill is in view. The pill and both buttons share one default action,
 * which opens the recharge page; a button's own handler takes its place for that button.
 */
import { useRef, type MouseEvent } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'
import { useUserStore } from '#/core/session/useUserStore'
import { parseCoins } from '#/data/credits/parseCoins'
import { useFreshCredits } from './useFreshCredits'
import styles from './RechargeButton.module.css'

interface Props {
  /** Shown as it is in place of the session's balance. */
  balanceText?: string
  rechargeLabel?: string
  /** Opens the recharge page unless given. */
  onClick?: () => void
  onCoinClick?: () => void
  onRechargeClick?: () => void
  className?: string
  coinIconSrc?: string
}

function useBalanceText(locale: string): string {
  // `??` passes over null and undefined alone, so a balance of 0 is kept and shown.
  const balance = useUserStore(
    ({ creditsBalance, user }) => creditsBalance ?? user?.points ?? user?.score ?? user?.credits,
  )
  const coins = parseCoins(balance)
  // Text that cannot be read as a number ends as a dash; in English `1234567` becomes 1,234,567.
  return Number.isFinite(coins) ? coins.toLocaleString(locale) : '-'
}

/** The person's coins, and the way to more of them. */
export function RechargeButton({
  balanceText = '',
  rechargeLabel,
  onClick,
  onCoinClick,
  onRechargeClick,
  className = '',
  coinIconSrc = '/images/recharge-coin.webp',
}: Props) {
  const locale = useLocale()
  const navigate = useNavigate()
  const pill = useRef<HTMLDivElement>(null)
  useFreshCredits(pill)

  const stored = useBalanceText(locale)
  // Blank text falls back to the store; other text keeps its spaces.
  const balance = balanceText.trim() ? balanceText : stored
  const label = rechargeLabel || getOrvaneTranslations(locale).recharge

  const open = onClick ?? (() => void navigate(localePath(locale, '/recharge')))
  /** The pill around the buttons is pressed as well, and one press does one thing. */
  const alone = (run: () => void) => (event: MouseEvent) => {
    // Without this the click would reach the pill and run `open` as well.
    event.stopPropagation()
    run()
  }

  return (
    <div
      ref={pill}
      role="group"
      aria-label={`${label} · ${balance}`}
      className={`${styles.pill} ${className}`}
      onClick={() => open()}
    >
      <button type="button" className={styles.coins} onClick={alone(onCoinClick ?? open)}>
        <img src={coinIconSrc} alt="" aria-hidden width={22} height={22} className={styles.coin} />
        <span className={styles.balance}>{balance}</span>
      </button>
      <span className={styles.divider} />
      <button type="button" className={styles.label} onClick={alone(onRechargeClick ?? open)}>
        {label}
      </button>
    </div>
  )
}
