/*
 * Shows one of two labels, with an extra class for the selected state; the row around it handles
 * clicks.
 */
import styles from './VoiceSelectBadge.module.css'

interface Props {
  selected: boolean
  selectedLabel: string
  selectLabel: string
}

export const VoiceSelectBadge = ({ selected, selectedLabel, selectLabel }: Props) => (
  <span className={`${styles.badge} ${selected ? styles.selected : ''}`}>
    {selected ? selectedLabel : selectLabel}
  </span>
)
