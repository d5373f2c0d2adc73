import { useEffect, useRef, useState } from 'react'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './PostCaption.module.css'

interface Props {
  text: string
  labels: Pick<CommunityPostCardLabels, 'expandCaption' | 'collapseCaption'>
}

/** Three lines of a text, and the rest when it is asked for. */
export function PostCaption({ text, labels }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const [isCut, setIsCut] = useState(false)
  const words = useRef<HTMLParagraphElement>(null)

  useEffect(() => {
    const element = words.current
    if (isOpen || !element) return
    // Its first report comes once the page is laid out, so that reading the height costs nothing.
    const observer = new ResizeObserver(() =>
      setIsCut(element.scrollHeight > element.clientHeight + 1),
    )
    observer.observe(element)
    return () => observer.disconnect()
  }, [isOpen])

  return (
    <div className={styles.caption}>
      <p ref={words} dir="auto" className={isOpen ? styles.whole : styles.cut}>
        {text}
        {isOpen && isCut && (
          <button type="button" className={styles.less} onClick={() => setIsOpen(false)}>
            {labels.collapseCaption}
          </button>
        )}
      </p>
      {!isOpen && isCut && (
        <button type="button" className={styles.more} onClick={() => setIsOpen(true)}>
          ...<span>{labels.expandCaption}</span>
        </button>
      )}
    </div>
  )
}
