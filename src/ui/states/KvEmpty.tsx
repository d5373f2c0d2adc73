/*
 * Shows a picture, a title and whatever the caller puts below them, and gives the title to screen
 * readers as a status.
 */
import type { ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import emptyBox from './emptyBox.svg?inline'
import styles from './KvEmpty.module.css'

interface Props {
  locale?: string
  title?: string
  /**
   * Left out or null, it is the built-in box; an empty string leaves the picture without a `src`.
   */
  image?: string | null
  /** Width and height of the picture in px. */
  imageSize?: number
  /** Stands under the title: a retry button, for example. */
  extra?: ReactNode
  className?: string
}

export function KvEmpty({ locale, image, imageSize = 60, extra, className = '', ...props }: Props) {
  const t = useTexts('components.common', locale)
  // An empty title falls back to the translated word as well.
  const title = props.title || t('empty')
  return (
    <div className={`${styles.empty} ${className}`} role="status" aria-label={title}>
      <img
        src={(image ?? emptyBox) || undefined}
        width={imageSize}
        height={imageSize}
        alt=""
        loading="lazy"
      />
      <p className={styles.title}>{title}</p>
      {extra != null && <div className={styles.extra}>{extra}</div>}
    </div>
  )
}
