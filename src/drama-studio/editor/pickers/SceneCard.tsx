/*
 * Shows a scene as one button with cover, name and tag. It keeps no state: the picker says whether
 * it is selected and reacts to the click.
 */
import type { DramaScene } from '../dramaRecords'
import { CoverPicture } from '../CoverPicture'
import styles from './SceneCard.module.css'

interface Props {
  scene: DramaScene
  selected: boolean
  onSelect: () => void
}

export const SceneCard = ({ scene, selected, onSelect }: Props) => (
  <button type="button" className={styles.card} aria-pressed={selected} onClick={onSelect}>
    <span className={styles.cover}>
      <CoverPicture src={scene.cover} />
    </span>
    <span className={styles.name}>{scene.name}</span>
    <span className={styles.tag}>{scene.tag}</span>
  </button>
)
