/*
 * Draws the dialog that belongs to the current permission mode: a spinner, the agreement, the
 * daily limit or a restriction. The mode, the record and the actions come from the caller; only
 * the countdown and the delay of the spinner are kept here. In the agreement, the record decides
 * which button comes next, and the countdown redraws it until that button can change by itself.
 * Each way out of the dialog without going on uses the same step back.
 */
import { useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { getOrvaneTranslations } from '#/core/language/translations'
import { isPostEmailUnbound } from '#/data/posts/publishingApi'
import { homePath } from '#/navigation/paths/appPaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import {
  formatCountdownClock,
  formatPostUnlockTime,
  getPostUnlockRemainingSeconds,
  resolvePostUnlockTime,
  type ReceivedPermission,
} from './postPermission'
import type { PostPermissionMode } from './usePostPermission'
import styles from './PostPermissionModal.module.css'

/** Seconds until posting unlocks, read from the clock each second: a phone may sleep meanwhile. */
function useUnlockCountdown(record: ReceivedPermission | null) {
  const [now, setNow] = useState(() => Date.now())
  // `now` dates from the mount or the last tick and may be older than the record. With 90
  // remaining seconds received 5 s after the mount, it would give 95; raising it to `receivedAt`
  // gives 90.
  const seconds = getPostUnlockRemainingSeconds(record, Math.max(now, record?.receivedAt ?? 0))
  const isRunning = seconds > 0
  // Depends on whether time is left, not on how much, so a tick doesn't restart the interval. It
  // is cleared when the count reaches zero, and set again if a later record brings a new wait.
  useEffect(() => {
    if (!isRunning) return
    // Each tick stores the clock's time instead of subtracting one, so late or skipped ticks
    // correct themselves.
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [isRunning])
  return seconds
}

/** Most answers come at once: a dialog that flashes by would only startle. */
function useIsSlow(isWaiting: boolean) {
  const [isSlow, setSlow] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(() => setSlow(true), 300)
    // Runs when the wait ends or the component goes. The reset makes a later wait start hidden
    // again, with its full 300 ms.
    return () => {
      clearTimeout(timer)
      setSlow(false)
    }
  }, [isWaiting])
  return isSlow
}

/**
 * `isActing` blocks the buttons while an action runs, so that it can't be started twice or left
 * halfway by the back button.
 */
interface AgreementProps {
  record: ReceivedPermission | null
  isActing: boolean
  onBack: () => void
  onAcknowledge: () => void
  onBindEmail: () => void
}

function Agreement({ record, isActing, onBack, onAcknowledge, onBindEmail }: AgreementProps) {
  const locale = useLocale()
  const t = useTexts('publish.permission')
  const common = useTexts('creation.common')
  const rules = getOrvaneTranslations(locale).publish.permission.agreementRules
  const seconds = useUnlockCountdown(record)
  // Null when no time is known; `seconds` is 0 then, and neither the clock nor the line under the
  // rules appears.
  const unlockTime = resolvePostUnlockTime(record)

  // Picks the one button that leads on. The order matters: an unbound address comes before the
  // countdown, so it can be dealt with while the time runs, and acknowledging comes last, when
  // neither is left.
  const next = () => {
    if (record && isPostEmailUnbound(record)) {
      return (
        <KvButton look="primary" disabled={isActing} onClick={onBindEmail}>
          {t('bindEmail') ?? '绑定邮箱'}
        </KvButton>
      )
    }
    // Disabled and without a handler: it only shows the time. The tick that brings `seconds` to 0
    // draws the button below in its place.
    if (seconds > 0) {
      const time = formatCountdownClock(seconds)
      return (
        <KvButton look="primary" disabled className={styles.clock}>
          {t('remainingCountdown', { time }) ?? `剩余${time}`}
        </KvButton>
      )
    }
    return (
      <KvButton look="primary" busy={isActing} onClick={onAcknowledge}>
        {t('acknowledge')}
      </KvButton>
    )
  }
  return (
    <DialogCard
      title={t('agreementTitle')}
      className={styles.card}
      buttons={
        <>
          <KvButton disabled={isActing} onClick={onBack}>
            {common('back')}
          </KvButton>
          {next()}
        </>
      }
    >
      <div className={`${styles.rules} overflow-y-auto`} tabIndex={0}>
        <p className={styles.welcome}>{t('agreementWelcome')}</p>
        <p>{t('agreementIntro')}</p>
        <ol>
          {rules.map((rule) => (
            <li key={rule}>{rule}</li>
          ))}
        </ol>
        <p>{t('agreementThanks')}</p>
      </div>
      {seconds > 0 && unlockTime !== null && (
        <p className={styles.unlock}>
          {t('canPublishAfter', { time: formatPostUnlockTime(unlockTime, locale) })}
        </p>
      )}
    </DialogCard>
  )
}

/**
 * `onBack` is left out because the modal fills it with its own `leave`.
 */
interface Props extends Omit<AgreementProps, 'onBack'> {
  mode: PostPermissionMode
}

/** Stands before the publish page until the person may post, or leaves. */
export function PostPermissionModal({ mode, ...agreement }: Props) {
  const locale = useLocale()
  const t = useTexts('publish.permission')
  const common = useTexts('creation.common')
  const navigate = useNavigate()
  const leave = useStepBack(homePath(locale))
  // Called in every mode, as hooks must be; outside of loading it stays false.
  const isSlow = useIsSlow(mode === 'loading')

  // Loading becomes visible only after the delay, null hides the modal, and the other modes show
  // at once.
  return (
    <KvModal
      visible={mode === 'loading' ? isSlow : mode !== null}
      onClose={leave}
      style={{
        zIndex: 'var(--layer-publish-gate)',
        background: 'rgba(0, 0, 0, 0.76)',
        WebkitBackdropFilter: 'blur(6px)',
        backdropFilter: 'blur(6px)',
      }}
    >
      {mode === 'loading' && (
        <DialogCard className={`${styles.card} ${styles.loading}`} role="status">
          <KvSpin size={28} />
          <p>{common('loading')}</p>
        </DialogCard>
      )}
      {mode === 'agreement' && <Agreement {...agreement} onBack={leave} />}
      {mode === 'daily-limit' && (
        <DialogCard
          title={t('dailyTitle')}
          className={styles.card}
          buttons={
            <>
              <KvButton onClick={leave}>{t('cancel')}</KvButton>
              <KvButton
                look="primary"
                onClick={() => void navigate(localePath(locale, '/recharge'))}
              >
                {t('recharge')}
              </KvButton>
            </>
          }
        >
          <p className={styles.text}>{t('dailyDescription')}</p>
          <p className={styles.text}>{t('dailyRechargeDescription')}</p>
        </DialogCard>
      )}
      {mode === 'restricted' && (
        <DialogCard
          title={t('restrictedTitle')}
          className={styles.card}
          buttons={
            <KvButton look="primary" busy={agreement.isActing} onClick={leave}>
              {t('acknowledge')}
            </KvButton>
          }
        >
          <p className={styles.text}>{t('restrictedDescription')}</p>
        </DialogCard>
      )}
    </KvModal>
  )
}
