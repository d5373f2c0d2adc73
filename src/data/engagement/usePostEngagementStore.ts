import { create } from 'zustand'
import { useUserStore } from '#/core/session/useUserStore'

/** What a person last did to an item; a field that is set wins over what a list has loaded. */
export interface PostEngagementPatch {
  isLiked?: boolean
  likesCount?: number
  isFavorited?: boolean
  favoritesCount?: number
}

export interface PostEngagementState {
  /** By post id, or by `galleryEngagementKey` for gallery items. */
  patches: Partial<Record<string, PostEngagementPatch>>
  patchEngagement: (id: string | number, patch: PostEngagementPatch) => void
}

/** Carries likes and favourites from viewers to the cards of lists that were loaded before. */
export const usePostEngagementStore = create<PostEngagementState>()((set) => ({
  patches: {},
  patchEngagement: (id, patch) => {
    const key = String(id)
    if (!key) return
    set(({ patches }) => ({ patches: { ...patches, [key]: { ...patches[key], ...patch } } }))
  },
}))

export const syncPostEngagementPatch: PostEngagementState['patchEngagement'] = (id, patch) =>
  usePostEngagementStore.getState().patchEngagement(id, patch)

// Likes belong to a person: the next one must not see them.
useUserStore.subscribe(({ takeovers }, before) => {
  if (takeovers !== before.takeovers) usePostEngagementStore.setState({ patches: {} })
})
