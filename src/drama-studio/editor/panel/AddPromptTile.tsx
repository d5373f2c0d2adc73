import { PlusRing } from '../PlusRing'
import styles from './AddPromptTile.module.css'

interface Props {
  title: string
  subtitle?: string
  onClick: () => void
}

/** Stands where something can be added and nothing has been. */
export const AddPromptTile = ({ title, subtitle, onClick }: Props) => (
  <button type="button" className={styles.tile} onClick={onClick}>
    <PlusRing />
    <span className={styles.title}>{title}</span>
    {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
  </button>
)
