import { fireEvent, screen } from '@testing-library/react'
import { useSearchParams } from 'react-router'
import { vi } from 'vitest'
import { CommentList } from '#/comments/CommentList'
import { ImageViewerCommentComposer } from '#/comments/ImageViewerCommentComposer'
import { useCommentLabels } from '#/comments/useCommentLabels'
import { useGalleryCommentThread } from '#/comments/useGalleryCommentThread'
import { usePostCommentThread } from '#/comments/usePostCommentThread'
import { useUserStore } from '#/core/session/useUserStore'
import { answer } from './answer'

/** Who reads and writes. */
export const me = { id: 7, username: 'neo', email: 'neo@a.test', emailVerified: true }
export const onTopLevelCommentCreated = vi.fn()
export const scrollTo = vi.fn()

function useOptions() {
  const currentUser = useUserStore(({ user }) => user)
  const requireAuth = () => useUserStore.getState().isAuthenticated
  return {
    ...{ ...useCommentLabels(), currentUser, requireAuth, onTopLevelCommentCreated },
    resolveCommentsScrollEl: () => Object.assign(document.createElement('div'), { scrollTo }),
  }
}

function Section({ thread }: { thread: Parameters<typeof CommentList>[0]['thread'] }) {
  return (
    <>
      <CommentList thread={thread} />
      <ImageViewerCommentComposer
        value={thread.sectionCommentInput}
        placeholder="Say something"
        submitting={thread.commentSubmitting}
        onChange={thread.setSectionCommentInput}
        onSubmit={() => void thread.submitComment({ parentCommentId: null })}
      />
    </>
  )
}

export const OfPost = ({ id, isSeen }: { id: string; isSeen?: boolean }) => {
  const options = { postId: id, postAuthorId: 1, fetchEnabled: isSeen, ...useOptions() }
  return <Section thread={usePostCommentThread(options)} />
}
export const OfPostInAddress = () => <OfPost id={useSearchParams()[0].get('post') ?? ''} />
export const OfWork = () => (
  <Section thread={useGalleryCommentThread({ galleryItemId: 5, ...useOptions() })} />
)

export const comment = (id: number, username: string, more = {}) => ({
  id,
  content: `${username} says ${id}`,
  author: { id: 100 + id, username },
  createdAt: `2026-01-01T00:00:${String(id).padStart(2, '0')}Z`,
  ...more,
})
export const ann = comment(1, 'ann', {
  likesCount: 1200,
  repliesCount: 3,
  replies: [comment(2, 'بن')],
})

/** The backend with a post 5 that Ann has commented, changed by `routes`. */
export const backend = (routes = {}) =>
  answer({
    'GET /posts/5/comments': ({ url }: { url: URL }) =>
      url.searchParams.has('parentCommentID')
        ? [comment(2, 'بن'), comment(3, 'cat'), comment(4, 'dan')]
        : [ann],
    'GET /posts/6/comments': [],
    'POST /content-audit/text': { status: 'approved' },
    'POST /posts/5/comment': ({ body }: { body: { content: string } }) =>
      comment(50, 'neo', { author: me, content: body.content }),
    ...routes,
  })
type Backend = ReturnType<typeof backend>
export const bodyOf = (mock: Backend, path: string) =>
  JSON.parse(String(mock.mock.calls.find(([url]) => String(url).endsWith(path))?.[1]?.body))
export const requests = (mock: Backend, path: string) =>
  mock.mock.calls.filter(([url]) => String(url).includes(path)).length

/** Reply fields stand in the list, above the main one. */
export const send = (text: string, field = screen.getAllByRole('textbox').pop()!) => {
  fireEvent.change(field, { target: { value: text } })
  fireEvent.keyDown(field, { key: 'Enter' })
}
