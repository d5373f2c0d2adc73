import { formatUrl } from '#/core/addresses/formatUrl'
import styles from './CoverPicture.module.css'

/** Fills the box that it lies in. */
export const CoverPicture = ({ src }: { src?: string }) =>
  src ? (
    <img key={src} src={formatUrl(src)} alt="" draggable={false} className={styles.cover} />
  ) : null
