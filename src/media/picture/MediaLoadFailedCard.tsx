import { useContext, useState } from 'react'
import { FixedShape, useMediaAspectPadding } from './useMediaAspectPadding'
import styles from './MediaLoadFailedCard.module.css'

interface Props {
  title?: string
  prompt?: string
  /** What could not be loaded, where its box had the shape of its media; else the card fills the box. */
  url: string
}

export function MediaLoadFailedCard({ title, prompt, url }: Props) {
  // People who have seen the box find the words in it; nothing below moves.
  const wasSeen = useContext(FixedShape)
  const [keepsBox] = useState(wasSeen && Boolean(url))
  const { paddingBottom } = useMediaAspectPadding(keepsBox, url)
  return (
    <div
      className={keepsBox ? styles.box : url ? undefined : styles.filling}
      style={keepsBox ? { paddingBottom: `${paddingBottom}%` } : undefined}
    >
      <div className={styles.card}>
        <span className={styles.sign} aria-hidden>
          ⚠
        </span>
        <strong>{title}</strong>
        <p>{prompt}</p>
      </div>
    </div>
  )
}
