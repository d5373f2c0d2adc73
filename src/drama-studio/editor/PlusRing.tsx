import { Plus } from 'lucide-react'
import styles from './PlusRing.module.css'

/** Marks every tile of the editor that adds something. */
export const PlusRing = () => (
  <span className={styles.ring}>
    <Plus size={13} aria-hidden />
  </span>
)
