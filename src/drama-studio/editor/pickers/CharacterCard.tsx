/*
 * Shows a character's cover and name, with two independent abilities that depend on the callbacks
 * given. With a select callback the face is a button, otherwise plain content. The corner holds
 * the delete button if there is one, else a check mark when selected.
 */
import { Check, X } from 'lucide-react'
import type { DramaCharacter } from '../dramaRecords'
import { CoverPicture } from '../CoverPicture'
import styles from './CharacterCard.module.css'

interface Props {
  character: DramaCharacter
  selected?: boolean
  /** Makes the whole card a button. */
  onSelect?: () => void
  /** Puts a button for it into the corner, in place of the mark of a selected card. */
  onDelete?: () => void
  deleteLabel?: string
}

export function CharacterCard({ character, selected = false, onSelect, ...props }: Props) {
  const { name, cover } = character
  // Built once for both wrappers. The delete button stays outside it, since a button must not
  // contain another button.
  const face = (
    <>
      <CoverPicture src={cover} />
      <span className={styles.name}>{name}</span>
    </>
  )
  // The extra class is set only when there is a cover to style for.
  const look = `${styles.face} ${cover ? styles.covered : ''}`
  return (
    <div className={styles.card}>
      {onSelect ? (
        <button type="button" className={look} aria-pressed={selected} onClick={onSelect}>
          {face}
        </button>
      ) : (
        <div className={look}>{face}</div>
      )}
      {props.onDelete ? (
        <button
          type="button"
          className={styles.remove}
          aria-label={props.deleteLabel}
          onClick={props.onDelete}
        >
          <X size={12} aria-hidden />
        </button>
      ) : (
        selected && (
          <span className={styles.mark}>
            <Check size={12} strokeWidth={3} aria-hidden />
          </span>
        )
      )}
    </div>
  )
}
