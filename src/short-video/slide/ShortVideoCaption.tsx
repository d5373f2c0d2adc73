/*
 * Shows a slide's text, cut short until the reader asks for more. The outer component leaves out
 * blank text and chooses between a plain box and an episode bar, while the inner one measures the
 * text and holds whether it is open. Both boxes carry the mark by which the slide tells that a tap
 * there is not meant for the clip.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import styles from './ShortVideoCaption.module.css'

/** What the caption of an episode opens. */
export interface DramaCaption {
  onOpen: () => void
  /** Left out where the series is already open. */
  onNext?: () => void
}

interface Props {
  text: string
  drama?: DramaCaption
}

/** Two lines, and the rest on demand. An episode's caption is a bar that opens its series. */
export function ShortVideoCaption({ text, drama }: Props) {
  if (!text.trim()) return null
  // Keyed by the text, so a new caption starts closed and is measured afresh.
  const words = <CaptionText key={text} text={text} />
  if (!drama) {
    return (
      <div className={styles.plain} data-no-toggle="true">
        {words}
      </div>
    )
  }
  return (
    <div className={styles.bar} data-no-toggle="true">
      <button type="button" className={styles.open} onClick={drama.onOpen} aria-label={text} />
      <div className={styles.words}>{words}</div>
      <span className={styles.free}>免费</span>
      {drama.onNext && (
        <button type="button" className={styles.next} onClick={drama.onNext}>
          下一集
        </button>
      )}
    </div>
  )
}

function CaptionText({ text }: { text: string }) {
  const t = useTexts('shortVideo')
  const box = useRef<HTMLParagraphElement>(null)
  const [isLong, setIsLong] = useState(false)
  const [isOpen, setIsOpen] = useState(false)

  useLayoutEffect(() => {
    const { current } = box
    // Measured only while cut: opened text could fit its box, and the button to close it would
    // vanish. Closing runs the effect again, and the new observer reports at once.
    if (!current || isOpen) return
    // One pixel is forgiven for rounding: 41 in a box of 40 counts as fitting, 42 does not.
    const measure = () => setIsLong(current.scrollHeight > current.clientHeight + 1)
    const observer = new ResizeObserver(measure)
    observer.observe(current)
    return () => observer.disconnect()
  }, [isOpen])

  // The class on the opened text is what isInScroller looks for, so swiping long words scrolls
  // them and turns no page.
  return (
    <p ref={box} className={`${styles.text} ${isOpen ? styles.whole : styles.cut}`}>
      {isLong && (
        <button
          type="button"
          className={styles.toggle}
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        >
          {isOpen ? t('collapseDescription') : `… ${t('expandDescription')}`}
        </button>
      )}
      {isOpen ? (
        <span className={`${styles.long} overflow-y-auto`} tabIndex={0}>
          {text}
        </span>
      ) : (
        text
      )}
    </p>
  )
}
