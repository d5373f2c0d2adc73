import { useState } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAnswer } from '#/core/requests/useAnswer'
import { getPosts } from '#/data/posts/postApi'
import { usePostMarks } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { useFollowChanges } from '#/data/users/followMarks'
import { normalizeProfile, type UserProfile } from '#/data/users/userProfile'
import { userProfileApi } from '#/data/users/userProfileApi'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import { useKeptList } from '#/ui/lists/useKeptList'
import { profileFacts } from '../header/profileFacts'

/** A person and their posts as the viewer may see them; nothing is asked for without an id. */
export function usePublicUser(userId: string) {
  // Asked anew after signing in: a guest's answer does not say whom the user follows.
  const viewerId = useCurrentUserId()
  const key = userId ? JSON.stringify([userId, viewerId]) : null
  const left = useReturn<{ profile: UserProfile }>(key)
  const answer = useAnswer<UserProfile | null>(
    async () => {
      const found = await userProfileApi.byId(userId)
      return { ...found, data: found.data && normalizeProfile(found.data) }
    },
    key,
    (before) => (before ? null : left?.profile),
  )
  const { data: profile, loading, error, setData } = answer
  useLeaving(key, () => profile && { profile })
  useFollowChanges(
    (id, isFollowing) =>
      setData((now) =>
        now && (profileFacts(now).id || userId) === id ? { ...now, isFollowing } : now,
      ),
    left?.savedAt,
  )
  const posts = useKeptList<CommunityPost>(
    ({ page, size, signal }) => getPosts({ page, size, userID: userId }, { signal }),
    // Not the key of the person, who is kept as well.
    profile && `posts ${key}`,
    { size: 10 },
  )
  usePostMarks(posts.setItems, posts.keptAt)
  // The person and the first posts show up together.
  const [shown, setShown] = useState<string | null>(null)
  if (profile && !posts.loading && shown !== key) setShown(key)
  return {
    profile,
    posts,
    error,
    isLoading: profile ? shown !== key : loading,
    reload: answer.reload,
  }
}
