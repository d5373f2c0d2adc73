import { ChevronRight } from 'lucide-react'
import { useLayoutEffect, useRef, useState, type RefObject } from 'react'
import { useFirstScreenLoaded } from '#/core/firstScreenLoaded'
import { useNearScreen } from '#/media/lazy/useNearScreen'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import { HotTemplateCard } from './HotTemplateCard'
import type { HotTemplateItem } from '../hotTemplates'
import styles from './HotTemplateCategoryRow.module.css'

const GAP_PX = 10
/** Drawn beyond the edge, so that a first swipe finds cards there. */
const SPARE_PX = 80

interface Props {
  categoryId: string
  label: string
  moreLabel: string
  items: HotTemplateItem[]
  isScrolling?: boolean
  onItemClick: (item: HotTemplateItem) => void
  onMoreClick: (categoryId: string) => void
}

/** Below the first screen a row asks for its pictures after it, or when people set out for them. */
function useHasPictures(row: RefObject<HTMLElement | null>, isScrolling = false) {
  const [hasPictures, setHasPictures] = useState(false)
  const isLoaded = useFirstScreenLoaded()
  const isSeen = useNearScreen(row, { watch: !hasPictures })
  if (!hasPictures && (isLoaded || isSeen || isScrolling)) setHasPictures(true)
  return hasPictures
}

/** One category: its name, the way to all of it, and a strip of cards. */
export function HotTemplateCategoryRow({ categoryId, label, moreLabel, items, ...props }: Props) {
  const row = useRef<HTMLElement>(null)
  const strip = () => row.current!.querySelector(`.${styles.strip}`)!
  const name = `row of the home ${categoryId}`
  /** How far it was scrolled by who steps back from one of its cards. */
  const left = useReturn<{ x: number }>(name)
  useLeaving(name, () => ({ x: strip().scrollLeft }))
  useLayoutEffect(() => {
    if (left) strip().scrollLeft = left.x
  }, [left])

  const [fitting, setFitting] = useState(items.length)
  /** The list whose end was reached, so that all of it is drawn. A new one starts with what fits. */
  const [expanded, setExpanded] = useState(left?.x ? items : undefined)

  useLayoutEffect(() => {
    const measure = () => {
      const width = row.current!.clientWidth
      const card = row.current!.querySelector<HTMLElement>(`.${styles.card}`)?.offsetWidth ?? 0
      setFitting(width > 0 ? Math.ceil((width + SPARE_PX + GAP_PX) / (card + GAP_PX)) : 1)
    }
    measure()
    window.addEventListener('resize', measure)
    return () => window.removeEventListener('resize', measure)
  }, [items])

  const hasPictures = useHasPictures(row, props.isScrolling)
  const drawn = expanded === items ? items : items.slice(0, fitting)
  return (
    <section ref={row}>
      <header className={styles.header}>
        <h2 className={styles.label}>{label}</h2>
        <button type="button" className={styles.more} onClick={() => props.onMoreClick(categoryId)}>
          {moreLabel}
          <ChevronRight size={14} aria-hidden />
        </button>
      </header>
      <HorizontalScrollRow
        innerClassName={styles.strip}
        reachEndThreshold={50}
        onReachEnd={() => setExpanded(items)}
      >
        {drawn.map((item) => (
          <HotTemplateCard
            key={item.id}
            item={item}
            className={styles.card}
            hasPicture={hasPictures}
            isScrolling={props.isScrolling}
            onItemClick={props.onItemClick}
          />
        ))}
      </HorizontalScrollRow>
    </section>
  )
}
