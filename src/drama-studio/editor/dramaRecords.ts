/** What the parts of the editor hand to each other. All of it lives only as long as the page. */

export interface DramaSegment {
  /** Unique within the drama. */
  id: string
  status: 'idle' | 'generating' | 'done' | 'failed'
  /** Whole seconds. */
  duration: number
  cover?: string
  videoUrl?: string
  /** How far a running generation is, in percent. */
  progress?: number
  /** The settings it was made or last edited with, under the same id. */
  draft?: SegmentDraft
}

/** The settings of one segment. A change makes a new record, so that drafts can share their lists. */
export interface SegmentDraft {
  /** The segment it edits; without one it makes a new segment. */
  id?: string
  style: 'realistic' | 'anime' | '3d'
  characterIds: readonly string[]
  voiceId: string | null
  dubbing: string
  sceneId: string | null
  /** Whole seconds, 4 to 10. */
  duration: number
  environment: string
  story: string
}

export const DEFAULT_SEGMENT_DRAFT: Readonly<SegmentDraft> = {
  style: 'realistic',
  characterIds: [],
  voiceId: null,
  dubbing: '',
  sceneId: null,
  duration: 6,
  environment: '',
  story: '',
}

export interface DramaCharacter {
  id: string
  name: string
  cover?: string
}

export interface DramaVoice {
  id: string
  name: string
  description?: string
  /** A short recording. */
  previewUrl?: string
}

export interface DramaScene {
  id: string
  name: string
  /** A word or two, shown as a chip. */
  tag: string
  cover?: string
}

let newSegments = 0

export const createSegmentId = () => `seg-${Date.now().toString(36)}-${++newSegments}`
