import { formatUrl } from '#/core/addresses/formatUrl'
import styles from './CoverPicture.module.css'

/** Fills the box that it lies in. One that does not load leaves the box as it is. */
export const CoverPicture = ({ src }: { src?: string }) =>
  src ? (
    <img
      key={src}
      src={formatUrl(src)}
      alt=""
      draggable={false}
      className={styles.cover}
      onError={({ currentTarget }) => {
        currentTarget.style.visibility = 'hidden'
      }}
    />
  ) : null
