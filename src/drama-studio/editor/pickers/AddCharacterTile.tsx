/*
 * A button with a ring and a label, which stands among the character cards and asks for another
 * one.
 */
import { PlusRing } from '../PlusRing'
import styles from './AddCharacterTile.module.css'

interface Props {
  label: string
  onClick: () => void
}

export const AddCharacterTile = ({ label, onClick }: Props) => (
  <button type="button" className={styles.tile} onClick={onClick}>
    <span className={styles.words}>
      <PlusRing />
      {label}
    </span>
  </button>
)
