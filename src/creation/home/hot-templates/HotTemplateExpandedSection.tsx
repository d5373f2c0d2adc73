import { useEffect, useRef, useState, type RefObject } from 'react'
import { HotTemplateCategoryRow } from './HotTemplateCategoryRow'
import type { HotTemplateCategory, HotTemplateItem } from '../hotTemplates'
import styles from './HotTemplateExpandedSection.module.css'

const STEP = 4

interface Props {
  moreLabel: string
  categories: HotTemplateCategory[]
  onItemClick: (item: HotTemplateItem) => void
  onMoreClick: (categoryId: string) => void
  /** What scrolls them up and down; the window unless given. */
  scrollRootRef?: RefObject<HTMLElement | null>
  isScrolling?: boolean
}

/** Rows of tool cards, added as people come near them. */
export default function HotTemplateExpandedSection({ categories, scrollRootRef, ...row }: Props) {
  const [shown, setShown] = useState({ categories, count: STEP })
  // A new list starts with its first rows.
  if (shown.categories !== categories) setShown({ categories, count: STEP })

  const { count } = shown
  const hasMore = count < categories.length
  const sentinel = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (!hasMore || !sentinel.current) return
    const observer = new IntersectionObserver(
      (entries) => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        setShown((now) => ({ ...now, count: now.count + STEP }))
      },
      { root: scrollRootRef?.current, rootMargin: '0px 0px 150px' },
    )
    observer.observe(sentinel.current)
    return () => observer.disconnect()
    // A new observer reports at once, also about a sentinel that has not left.
  }, [hasMore, count, scrollRootRef])

  if (!categories.length) return null
  return (
    <div className={styles.rows}>
      {categories.slice(0, count).map(({ id, label, items }) => (
        <HotTemplateCategoryRow key={id} categoryId={id} label={label} items={items} {...row} />
      ))}
      {hasMore && <div ref={sentinel} className={styles.sentinel} />}
    </div>
  )
}
