import { Plus } from 'lucide-react'
import styles from './AddSegmentTile.module.css'

interface Props {
  onClick: () => void
  label: string
}

export const AddSegmentTile = ({ onClick, label }: Props) => (
  <button type="button" aria-label={label} className={styles.tile} onClick={onClick}>
    <span className={styles.ring}>
      <Plus size={13} aria-hidden />
    </span>
    {label}
  </button>
)
