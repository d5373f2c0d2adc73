/*
 * Draws one day of the check-in grid as a list item: the tile with its coins and picture, a stamp
 * once the day is signed, and the day's label below.
 */
import { useTexts } from '#/core/language/texts'
import type { CheckinDay } from './checkinCalendar'
import styles from './CheckinDayCell.module.css'

interface Props {
  day: CheckinDay
  isToday: boolean
}

export function CheckinDayCell({ day, isToday }: Props) {
  const t = useTexts('dailyCheckin')
  // Today goes before special, so a special day loses that ground while it is today. The signed
  // class is added apart from this choice and can join either.
  const ground = isToday ? styles.today : day.special ? styles.special : ''
  return (
    <li aria-current={isToday ? 'date' : undefined}>
      <div className={`${styles.tile} ${ground} ${day.signed ? styles.signed : ''}`}>
        <span className={styles.coins}>+{day.coins}</span>
        <img className={styles.picture} src={`/images/daily-checkin/${day.picture}.webp`} alt="" />
        {day.signed && (
          <img
            className={styles.stamp}
            src="/images/daily-checkin/checked-in.webp"
            alt={t('modal.checkedIn')}
          />
        )}
      </div>
      <span className={styles.label}>{t('dayLabel', { day: day.day })}</span>
    </li>
  )
}
