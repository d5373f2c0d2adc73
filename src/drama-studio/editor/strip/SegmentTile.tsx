import { memo, type PointerEvent } from 'react'
import { SegmentCard, type SegmentCardProps } from './SegmentCard'
import styles from './SegmentTile.module.css'

interface Props extends SegmentCardProps {
  /** Its copy is under the finger. */
  isDragSource: boolean
  isAnyDragging: boolean
  onPointerDown: (event: PointerEvent, id: string) => void
  onClickSelect: (id: string) => void
}

/** Redrawn only when it changes itself: a drama may have many, and a drag moves them often. */
export const SegmentTile = memo(function SegmentTile({
  isDragSource,
  isAnyDragging,
  onPointerDown,
  onClickSelect,
  ...card
}: Props) {
  const { id } = card.segment
  return (
    <button
      type="button"
      data-segment-id={id}
      aria-pressed={card.active}
      aria-label={`segment-${card.index + 1}`}
      aria-keyshortcuts="Shift+ArrowLeft Shift+ArrowRight"
      className={[
        styles.tile,
        card.active && styles.active,
        isDragSource && styles.source,
        isAnyDragging && styles.still,
      ]
        .filter(Boolean)
        .join(' ')}
      onPointerDown={(event) => onPointerDown(event, id)}
      onClick={() => onClickSelect(id)}
      // The menu that a long press brings up on phones.
      onContextMenu={(event) => event.preventDefault()}
    >
      <SegmentCard {...card} />
    </button>
  )
})
