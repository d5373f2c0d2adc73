import { createHandoff } from '#/navigation/handoff/handoff'

/** Where a series is watched on, on the way from a tab to the viewer and back. */
interface DramaPlace {
  dramaTagId: string
  episodeNumber?: number
  resumeAt: number
  savedAt: number
}

const toViewer = createHandoff<DramaPlace>('short-drama-viewer-handoff')

interface ReturnPlace {
  postId: string
  resumeAt: number
  savedAt: number
}

const VALID_MS = 5 * 60_000
let back: ReturnPlace | null = null
/** The tab that opened the viewer last; the page shows it again, even when it starts anew. */
let returnTab = ''

export const saveShortDramaHandoff = (place: Omit<DramaPlace, 'savedAt'>) =>
  toViewer.save({ ...place, savedAt: Date.now() })

/** Gives it once, and only for the same episode. */
export function consumeShortDramaHandoff(
  dramaTagId: string,
  episodeNumber?: number,
): number | undefined {
  const place = toViewer.read()
  if (place?.dramaTagId !== dramaTagId || place.episodeNumber !== episodeNumber) return undefined
  toViewer.clear()
  return place.resumeAt
}

/** Noted while an episode plays: whichever way the viewer is left, its clip is empty by then. */
export function noteReturnPlace(postId: string, resumeAt: number): void {
  if (resumeAt > 0) back = { postId, resumeAt, savedAt: Date.now() }
}

/** Where the viewer has left this episode, told once. */
export function takeReturnPlace(postId: string): number | undefined {
  if (back?.postId !== postId) return undefined
  const { resumeAt, savedAt } = back
  back = null
  return Date.now() - savedAt <= VALID_MS ? resumeAt : undefined
}

export const setDramaReturnTab = (tabId: string) => {
  returnTab = tabId
}

/** Told once, also where its tab is missing: one that comes later must not replace what was tapped. */
export function takeDramaReturnTab(): string {
  const tab = returnTab
  returnTab = ''
  return tab
}
