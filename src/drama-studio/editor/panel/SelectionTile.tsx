/*
 * Shows the chosen picture with a label for changing it, or a prompt if the address is absent or
 * empty. Both forms are buttons that run the same callback.
 */
import { CoverPicture } from '../CoverPicture'
import { AddPromptTile } from './AddPromptTile'
import styles from './SelectionTile.module.css'

interface Props {
  selectedSrc?: string
  emptyTitle: string
  emptySubtitle?: string
  changeLabel: string
  onClick: () => void
}

/** Shows what was chosen, or asks for it. */
export const SelectionTile = ({ selectedSrc, onClick, ...texts }: Props) =>
  selectedSrc ? (
    <button type="button" className={styles.tile} onClick={onClick}>
      <CoverPicture src={selectedSrc} />
      <span className={styles.change}>{texts.changeLabel}</span>
    </button>
  ) : (
    <AddPromptTile title={texts.emptyTitle} subtitle={texts.emptySubtitle} onClick={onClick} />
  )
