/*
 * A button that reports a press; its label is both the visible text and the accessible name.
 */
import { PlusRing } from '../PlusRing'
import styles from './AddSegmentTile.module.css'

interface Props {
  onClick: () => void
  label: string
}

export const AddSegmentTile = ({ onClick, label }: Props) => (
  <button type="button" aria-label={label} className={styles.tile} onClick={onClick}>
    <PlusRing />
    {label}
  </button>
)
