import { useState } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAnswer } from '#/core/requests/useAnswer'
import { usePagedList } from '#/core/requests/usePagedList'
import { getPosts } from '#/data/posts/postApi'
import type { CommunityPost } from '#/data/posts/postTypes'
import { useFollowChanges } from '#/data/users/followMarks'
import { normalizeProfile, type UserProfile } from '#/data/users/userProfile'
import { userProfileApi } from '#/data/users/userProfileApi'
import { profileFacts } from '../header/profileFacts'

/** A person and their posts as the viewer may see them; nothing is asked for without an id. */
export function usePublicUser(userId: string) {
  // Whoever signs in here sees at once whom they follow.
  const viewerId = useCurrentUserId()
  const answer = useAnswer<UserProfile | null>(
    async () => {
      const found = await userProfileApi.byId(userId)
      return { ...found, data: found.data && normalizeProfile(found.data) }
    },
    userId ? JSON.stringify([userId, viewerId]) : null,
  )
  const { data: profile, loading, error, setData } = answer
  useFollowChanges((id, isFollowing) =>
    setData((now) => (now && (profileFacts(now).id || userId) === id ? { ...now, isFollowing } : now)),
  )
  const posts = usePagedList<CommunityPost>(
    ({ page, size, signal }) => getPosts({ page, size, userID: userId }, { signal }),
    profile && !loading ? userId : null,
    { size: 10 },
  )
  // The person and the first posts show up together.
  const [shownId, setShownId] = useState('')
  if (profile && !posts.loading && shownId !== userId) setShownId(userId)
  return {
    profile,
    posts,
    error,
    isLoading: loading || (profile !== null && shownId !== userId),
    reload: answer.reload,
  }
}
