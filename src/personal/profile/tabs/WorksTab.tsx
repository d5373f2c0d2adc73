/*
 * Shows a paged list of posts as a waterfall of cards and gives those cards their three actions:
 * open, edit and delete. The list itself comes from the caller, so nothing is fetched here.
 * Opening goes to the community viewer and editing to the publishing entry with the post's id.
 * Deleting asks first, then calls the backend, and on success announces the removal instead of
 * changing `list` directly.
 */
import { useCallback, type RefObject } from 'react'
import { useOpenCommunityMediaViewer } from '#/community/useOpenCommunityMediaViewer'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import type { CommunityPost } from '#/data/posts/postTypes'
import { announceMark } from '#/data/engagement/markChanges'
import { deletePost } from '#/data/posts/publishingApi'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { confirm, showFailure, toast } from '#/ui/feedback'
import { PagedItems } from '#/ui/lists/PagedItems'
import { PersonalPostWaterfall } from './PersonalPostWaterfall'

interface Props {
  list: PagedList<CommunityPost>
  viewerBackTo: string
  rootRef: RefObject<Element | null>
}

/**
 * Kept outside the component so that the waterfall gets the same function on every render.
 */
const always = () => true

/** What the signed-in person has published. */
export function WorksTab({ list, viewerBackTo, rootRef }: Props) {
  const locale = useLocale()
  const t = useTexts('personal.home')
  const publish = usePublishEntry(locale)
  const { openPost } = useOpenCommunityMediaViewer(locale)

  const open = useCallback(
    (_: string, post: CommunityPost) => {
      // The cards already stand on their author's own page, so the viewer is told not to link
      // there again.
      const extra = { disableAuthorProfile: '1' }
      openPost(post, { source: 'personal-works', backTo: viewerBackTo, extra })
    },
    [openPost, viewerBackTo],
  )
  const edit = useCallback(
    (id: string) => void publish(new URLSearchParams({ postId: id })),
    [publish],
  )
  const remove = useCallback(
    (id: string) =>
      void confirm({
        title: t('deletePostTitle'),
        content: t('deletePostContent'),
        okText: t('btnDelete'),
        cancelText: t('btnCancel'),
        danger: true,
        // Runs once the question is confirmed. A refused deletion returns early with its failure
        // message, so neither the success toast nor the announcement follows.
        action: async () => {
          const answer = await deletePost(id)
          if (!answer.success) return showFailure(answer, t('postDeleteFailed'))
          toast.success(t('postDeletedOk'))
          announceMark({ kind: 'deletion', id })
        },
      }),
    [t],
  )

  return (
    <PagedItems list={list} rootRef={rootRef} empty={t('emptyWorks')} loadMoreText={t('loading')}>
      <PersonalPostWaterfall
        items={list.items}
        onOpenItem={open}
        onEditItem={edit}
        onDeleteItem={remove}
        isAuthorFixed={always}
      />
    </PagedItems>
  )
}
