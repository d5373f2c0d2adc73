import { useUIStore } from '#/core/useUIStore'
import { saveActiveCommunityProfileHandoff } from '#/navigation/handoff/communityProfileHandoff'
import { releaseVideosInMainContent } from './release/mediaRelease'

/** Call it right before going to the media viewer: the screen behind it falls silent and waits. */
export function prepareMediaViewerNavigation(): void {
  saveActiveCommunityProfileHandoff()
  useUIStore.getState().setMediaViewerOverlayOpen(true)
  releaseVideosInMainContent({ bumpListEpoch: false })
}
