/*
 * Shows the picture or video of a style with its name below, or a placeholder with the caller's
 * text.
 */
import { Image } from 'lucide-react'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import type { OneStopStyleItem } from './styleItem'
import styles from './StylePreview.module.css'

/** What the chosen style makes of a picture. */
export function StylePreview({ item, empty }: { item?: OneStopStyleItem; empty: string }) {
  // Covers two cases: no style is chosen, or the chosen one has no cover address. In the second
  // its name is not shown either.
  if (!item?.previewSrc) {
    return (
      <div className={`${styles.box} ${styles.empty}`}>
        <Image size={32} strokeWidth={1.4} aria-hidden />
        <p>{empty}</p>
      </div>
    )
  }
  return (
    <div className={styles.box}>
      <LazyMedia
        src={item.previewSrc}
        mediaType={item.previewType}
        objectFit="contain"
        className={styles.media}
        loadingHeight={0}
      />
      {item.name && <p className={styles.name}>{item.name}</p>}
    </div>
  )
}
