/*
 * Shows the chances left to make up for a missed day, the rules, and one button for whatever can
 * be done now. The step chooses the button's words and whether it rests; a press hands over to
 * `act`, which decides by the same step what to send.
 */
import { useTexts } from '#/core/language/texts'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { CheckinRules } from './CheckinRules'
import type { useDailyCheckin } from './useDailyCheckin'
import styles from './CheckinFooter.module.css'

type Props = Pick<ReturnType<typeof useDailyCheckin>, 'calendar' | 'step' | 'act' | 'busy'>

export function CheckinFooter({ calendar, step, act, busy }: Props) {
  const t = useTexts('dailyCheckin')
  // Only the words for `sign` change while busy; a running make-up keeps its own and shows through
  // `aria-busy`.
  const labels = {
    makeUp: t('modal.repairCta'),
    noChance: t('modal.repairChanceUsedUp'),
    done: t('modal.checkedIn'),
    sign: busy ? t('buttons.signing') : t('buttons.sign'),
  }
  return (
    <footer className={styles.bar}>
      <img className={styles.picture} src="/images/daily-checkin/re-sign-in.webp" alt="" />
      <div className={styles.words}>
        <p>{t('modal.repairChancesLeft', { count: calendar.chances })}</p>
        <CheckinRules />
      </div>
      <SteadyButton
        className={styles.action}
        resting={busy || step === 'noChance' || step === 'done'}
        aria-busy={busy}
        onClick={() => void act()}
      >
        {labels[step]}
      </SteadyButton>
    </footer>
  )
}
