import { X } from 'lucide-react'
import { useId } from 'react'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { useCurrentUserId } from '#/core/session/currentUser'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import { CheckinDayCell } from './checkin/CheckinDayCell'
import { CheckinFooter } from './checkin/CheckinFooter'
import { useDailyCheckin } from './checkin/useDailyCheckin'
import styles from './DailyCheckinModal.module.css'

interface Props {
  open: boolean
  onClose: () => void
}

function CheckinCard({ open, onClose }: Props) {
  const t = useTexts('dailyCheckin.modal')
  const titleId = useId()
  const { isLoading, ...checkin } = useDailyCheckin(open)
  const { days, today, streak, chances } = checkin.calendar
  return (
    <div className={styles.whole}>
      <img
        className={styles.illustration}
        src="/images/daily-checkin/bg-illustration.webp"
        alt=""
      />
      <section role="dialog" aria-modal aria-labelledby={titleId} className={styles.card}>
        <button type="button" className={styles.close} aria-label={t('close')} onClick={onClose}>
          <X size={18} aria-hidden />
        </button>
        <h2 id={titleId} className={styles.streak}>
          {t.rich('streak', { days: streak }, { highlight: <em /> })}
        </h2>
        <p className={styles.hint}>{chances > 0 ? t('streakHint') : t('repairChanceUsedUp')}</p>
        <div className={styles.calendar} aria-busy={isLoading}>
          <ol className={styles.days}>
            {days.map((day) => (
              <CheckinDayCell key={day.day} day={day} isToday={day === today} />
            ))}
          </ol>
          {isLoading && (
            <div className={styles.loading}>
              <KvSpin size={28} />
            </div>
          )}
        </div>
        <CheckinFooter {...checkin} />
      </section>
    </div>
  )
}

/** The daily check-in over the page. It keeps its calendar from one opening to the next. */
export default function DailyCheckinModal() {
  const open = useUIStore((ui) => ui.isDailyCheckinModalOpen)
  const close = useUIStore((ui) => ui.hideDailyCheckinModal)
  const userId = useCurrentUserId()
  return (
    <KvModal
      visible={open}
      maskClosable
      closesOnEscape
      onClose={close}
      style={{ zIndex: 'var(--layer-checkin)' }}
    >
      {/* The key: the next user must not see the last one's days. */}
      <CheckinCard key={userId} open={open} onClose={close} />
    </KvModal>
  )
}
