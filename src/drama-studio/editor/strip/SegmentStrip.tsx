/*
 * Shows the segments as a row of tiles with a count, position dots and a tile for adding one, and
 * keeps the active tile in view. A press goes from a tile to the reorder hook, which reports a new
 * order through onSegmentsChange; the parent must pass that order back in, because the strip keeps
 * no copy. The changed list then makes the other tiles slide, while a copy of the held one follows
 * the finger.
 */
import { useEffect } from 'react'
import { useTexts } from '#/core/language/texts'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import type { DramaSegment } from '../dramaRecords'
import { AddSegmentTile } from './AddSegmentTile'
import { LiftedTile } from './LiftedTile'
import { SegmentCard } from './SegmentCard'
import { SegmentTile } from './SegmentTile'
import { useLongPressReorder } from './useLongPressReorder'
import { useSlidingTiles } from './useSlidingTiles'
import styles from './SegmentStrip.module.css'

interface Props {
  segments: readonly DramaSegment[]
  /**
   * Null, or an id that is not in the list, highlights no tile and leaves the scroll position
   * alone.
   */
  activeId: string | null
  /** Gets every new order, while the drag goes on. */
  onSegmentsChange: (segments: DramaSegment[]) => void
  onActiveChange: (id: string) => void
  onAddSegment: () => void
}

/** Beside a tile that was brought into view. */
const MARGIN_PX = 16

/** The drama's segments in their order: tap one to choose it, hold it to move it. */
export function SegmentStrip({ segments, activeId, ...props }: Props) {
  const t = useTexts('creation.aiShortDrama.create')
  // lifted outlasts isDragging by the time the copy takes to settle. What remains in press are
  // handlers that stay the same between renders, which lets the memoized tiles skip redrawing.
  const { strip, ghost, lifted, isDragging, onKeyDown, ...press } = useLongPressReorder({
    segments,
    onSegmentsChange: props.onSegmentsChange,
    onActiveChange: props.onActiveChange,
  })
  // Needs a new array for each new order: a list changed in place would not start the slide.
  useSlidingTiles(strip, segments, lifted?.id)

  useEffect(() => {
    const tile = strip.current?.querySelector<HTMLElement>(`[data-segment-id="${activeId}"]`)
    // The tile's direct parent is what gets scrolled, so a wrapper around single tiles would break
    // this.
    const row = tile?.parentElement
    if (!tile || !row) return
    // The two limits keep the whole tile visible with its margin. For a tile at 500, 100 wide, in
    // a row of 300, they are 484 and 316: a scroll of 0 becomes 316, 600 becomes 484, and 400
    // stays.
    const furthest = tile.offsetLeft - MARGIN_PX
    const nearest = tile.offsetLeft + tile.offsetWidth + MARGIN_PX - row.clientWidth
    // When the tile is too wide for both limits, the outer min wins and its left edge is shown.
    row.scrollTo({ left: Math.min(furthest, Math.max(nearest, row.scrollLeft)) })
  }, [strip, activeId])

  // Looked up anew at each render, so the copy's number follows the drag. With nothing lifted, or
  // the segment deleted meanwhile, this is -1 and no copy is drawn.
  const liftedIndex = segments.findIndex(({ id }) => id === lifted?.id)
  const liftedSegment = segments[liftedIndex]
  return (
    <section ref={strip}>
      <header className={styles.heading}>
        <h2>{t('segmentList')}</h2>
        <span className={styles.count}>{t('segmentCount', { count: segments.length })}</span>
        <span className={styles.hint}>{t('dragHint')}</span>
      </header>
      <div onKeyDown={onKeyDown}>
        <HorizontalScrollRow innerClassName={`${styles.row} ${isDragging ? styles.still : ''}`}>
          {segments.map((segment, index) => (
            <SegmentTile
              key={segment.id}
              {...press}
              segment={segment}
              index={index}
              active={segment.id === activeId}
              isDragSource={segment.id === lifted?.id}
              isAnyDragging={isDragging}
            />
          ))}
          <AddSegmentTile onClick={props.onAddSegment} label={t('addSegment')} />
        </HorizontalScrollRow>
      </div>
      {segments.length > 0 && (
        <div className={styles.dots} aria-hidden>
          {segments.map(({ id }) => (
            <i key={id} className={id === activeId ? styles.here : ''} />
          ))}
        </div>
      )}
      {lifted && liftedSegment && (
        <LiftedTile key={lifted.id} ref={ghost} box={lifted.box} isDropped={!isDragging}>
          <SegmentCard segment={liftedSegment} index={liftedIndex} active />
        </LiftedTile>
      )}
    </section>
  )
}
