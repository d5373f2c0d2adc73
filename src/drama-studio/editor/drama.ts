import type { DramaSegment, SegmentDraft } from './dramaRecords'
import { createInitialSegments } from './sampleRecords'

export interface Drama {
  /** In playing order. */
  segments: DramaSegment[]
  /** The chosen one; null while there is none. */
  activeId: string | null
}

export function createDrama(): Drama {
  const segments = createInitialSegments()
  return { segments, activeId: segments[0]?.id ?? null }
}

/** A new segment has no media yet. It comes last and is the chosen one. */
export const addSegment = ({ segments }: Drama, id: string, draft: SegmentDraft): Drama => ({
  segments: [
    ...segments,
    { id, status: 'idle', duration: draft.duration, draft: { ...draft, id } },
  ],
  activeId: id,
})

/** Other settings leave the media as they are. */
export const changeSegment = (drama: Drama, id: string, draft: SegmentDraft): Drama => ({
  ...drama,
  segments: drama.segments.map((segment) =>
    segment.id === id ? { ...segment, duration: draft.duration, draft } : segment,
  ),
})

/** The one behind it is chosen next, or the new last one. */
export function removeSegment(drama: Drama, id: string): Drama {
  const place = drama.segments.findIndex((segment) => segment.id === id)
  if (place < 0) return drama
  const segments = drama.segments.filter((segment) => segment.id !== id)
  return { segments, activeId: (segments[place] ?? segments[place - 1])?.id ?? null }
}
