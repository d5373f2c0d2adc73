import { useEffect, useRef, useState } from 'react'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './PostCaption.module.css'

interface Props {
  text: string
  /** Whether it has been opened, and where that is noted. */
  opened: OpenedCaptions
  id: string
  labels: Pick<CommunityPostCardLabels, 'expandCaption' | 'collapseCaption'>
}

/** The posts whose whole text is asked for: cards far from the screen forget it. */
export type OpenedCaptions = Set<string>

/** Three lines of a text, and the rest when it is asked for. */
export function PostCaption({ text, opened, id, labels }: Props) {
  const [isOpen, setIsOpen] = useState(opened.has(id))
  const [isCut, setIsCut] = useState(isOpen)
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

  const toggle = () => {
    if (isOpen) opened.delete(id)
    else opened.add(id)
    setIsOpen(!isOpen)
  }
  return (
    <div className={styles.caption}>
      <p ref={words} dir="auto" className={isOpen ? styles.whole : styles.cut}>
        {text}
        {isOpen && isCut && (
          <button type="button" className={styles.less} onClick={toggle}>
            {labels.collapseCaption}
          </button>
        )}
      </p>
      {!isOpen && isCut && (
        <button type="button" className={styles.more} onClick={toggle}>
          ...<span>{labels.expandCaption}</span>
        </button>
      )}
    </div>
  )
}
