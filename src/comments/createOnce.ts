import type { ApiResponse } from '#/core/http/apiResponse'
import type { RecordId } from '#/core/normalizeIdText'
import { sendOnce } from '#/core/requests/sendOnce'
import type { CommunityComment } from '#/data/comments/commentApi'
import { authorIdOf } from './commentItem'

interface NewComment {
  /** What is commented, such as "post 5". */
  subject: string
  userId: RecordId
  text: string
  parentId: string | null
  send: () => Promise<ApiResponse<CommunityComment>>
  /** The newest comments; for an answer those beside which it stands. */
  loadNewest: () => Promise<ApiResponse<CommunityComment[]>>
}

/** Sends a comment. One whose answer is lost is looked for among the newest: nobody can delete it. */
export const createOnce = ({ subject, userId, text, parentId, send, loadNewest }: NewComment) =>
  sendOnce<CommunityComment>({
    name: JSON.stringify(['comment', subject, parentId, text]),
    send,
    find: async (canBeIt) => {
      const answer = await loadNewest()
      const sent = answer.data?.find(
        (comment) =>
          comment.content?.trim() === text &&
          authorIdOf(comment) === String(userId) &&
          canBeIt(answer, comment, comment.createdAt),
      )
      return { ...answer, data: sent ?? null }
    },
  })
