import { ArrowLeft } from 'lucide-react'
import styles from './ViewerBackButton.module.css'

/** Leads out of clips that fill the whole window. */
export const ViewerBackButton = ({ onClick }: { onClick: () => void }) => (
  <button type="button" className={styles.back} aria-label="back" onClick={onClick}>
    <ArrowLeft size={22} aria-hidden />
  </button>
)
