import { AudioLines } from 'lucide-react'
import { guessMediaTypeByUrl } from '#/core/mediaTypes'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import styles from './MediaInputPreview.module.css'

interface Props {
  item: MediaUploadItem
  /** A sound can be listened to; off where the preview is part of a button. */
  withPlayer?: boolean
}

/** What is in a picked file. A sound has nothing to look at but its name. */
export function MediaInputPreview({ item, withPlayer = false }: Props) {
  const { fileURL, fileName, mediaType } = item
  const guess = guessMediaTypeByUrl(fileURL)
  if ((guess === 'unknown' ? mediaType : guess) !== 'audio') {
    return (
      <LazyMedia src={fileURL} objectFit="contain" loadingHeight={0} className={styles.picture} />
    )
  }
  return (
    <span className={styles.sound}>
      <AudioLines size={28} strokeWidth={1.5} aria-hidden />
      <span className={styles.name}>{fileName}</span>
      {withPlayer && <audio src={fileURL} controls preload="metadata" className={styles.player} />}
    </span>
  )
}
