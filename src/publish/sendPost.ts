import { sendOnce } from '#/core/requests/sendOnce'
import { createPost, type PostCreateRequest } from '#/data/posts/publishingApi'
import { userProfileApi } from '#/data/users/userProfileApi'

/** Publishes a post. One whose answer is lost is looked for among the person's newest. */
export const sendPost = (
  post: PostCreateRequest,
  verdict: Pick<PostCreateRequest, 'auditStatus' | 'auditMessage'>,
) =>
  sendOnce<unknown>({
    // The next check of the same text may end in another way.
    name: JSON.stringify(post),
    send: () => createPost({ ...post, ...verdict }),
    find: async (canBeIt) => {
      const answer = await userProfileApi.myPosts({ page: 1, size: 10 })
      const sent = answer.data?.find(
        (own) =>
          (own.content || own.caption || '').trim() === post.content &&
          canBeIt(answer, own, own.createdAt),
      )
      return { ...answer, data: sent ?? null }
    },
    // Its draft may be open in another tab.
    isUnique: true,
  })
