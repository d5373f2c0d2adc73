import { useLayoutEffect, useRef, useState } from 'react'
import styles from './FittingTags.module.css'

/** Between two tags, and between the last one and the mark; the stylesheet has them as well. */
const GAP = 6
const MARK = 24

/** How many tags of these widths a row shows, with room for the mark that stands for the others. */
export function tagsThatFit(widths: number[], available: number): number {
  if (available <= 0) return widths.length
  let needed = -GAP
  let count = 0
  for (const width of widths) {
    needed += GAP + width
    const mark = count + 1 < widths.length ? GAP + MARK : 0
    if (needed + mark > available) break
    count += 1
  }
  return Math.max(1, count)
}

/** As many of a post's tags as one line holds. */
export function FittingTags({ tags }: { tags: string[] }) {
  const row = useRef<HTMLDivElement>(null)
  const [count, setCount] = useState(tags.length)

  useLayoutEffect(() => {
    // Its first report comes once the page is laid out, so that reading the widths costs nothing.
    const observer = new ResizeObserver(() => {
      const chips = [...row.current!.querySelectorAll<HTMLElement>('[data-tag]')]
      const widths = chips.map((chip) => chip.offsetWidth)
      setCount(tagsThatFit(widths, row.current!.clientWidth))
    })
    observer.observe(row.current!)
    return () => observer.disconnect()
  }, [tags])

  return (
    <div ref={row} className={styles.row}>
      {tags.map((tag, place) => (
        <span
          key={place}
          data-tag
          className={`${place < count ? styles.tag : styles.hidden} ${count === 1 ? styles.alone : ''}`}
        >
          {tag}
        </span>
      ))}
      {count < tags.length && <span className={styles.mark}>...</span>}
    </div>
  )
}
