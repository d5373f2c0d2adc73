import type { ApiResponse } from '#/core/http/apiResponse'
import { canBeId } from '#/core/normalizeIdText'
import { sendOnce } from '#/core/requests/sendOnce'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { PostCreateRequest } from '#/data/posts/publishingApi'
import { userProfileApi } from '#/data/users/userProfileApi'
import { formOf } from './publishForm'

/** Whether a post of the person's list shows the same. What the list does not bring says nothing. */
function isAlike(own: CommunityPost, post: PostCreateRequest) {
  const { caption, visibility, uploadedMediaList: files } = formOf(own)
  return (
    caption === post.content &&
    visibility === post.visibility &&
    (!files.length || files.length === post.mediaMetadata.length) &&
    canBeId(own.generationID ?? own.generation?.id, post.generationID)
  )
}

/**
 * Publishes a post by `send`, unless it is out already: one whose answer is lost is looked for among
 * the person's newest.
 */
export const sendPost = (post: PostCreateRequest, send: () => Promise<ApiResponse>) =>
  sendOnce({
    // Without the verdict on its text: the next check may end in another way.
    name: JSON.stringify(post),
    send,
    find: async (canBeIt) => {
      const answer = await userProfileApi.myPosts({ page: 1, size: 10 })
      const sent = answer.data?.find(
        (own) => isAlike(own, post) && canBeIt(answer, own, own.createdAt),
      )
      return { ...answer, data: sent ?? null }
    },
    // Its draft may be open in another tab.
    isUnique: true,
  })
