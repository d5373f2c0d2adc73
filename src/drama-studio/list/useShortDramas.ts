import { useCallback } from 'react'
import { isRefusedWith } from '#/core/http/apiResponse'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useTexts } from '#/core/language/texts'
import { usePagedList } from '#/core/requests/usePagedList'
import { deleteShortDrama, getShortDramas } from '#/data/short-dramas/shortDramaApi'
import { confirm, showFailure, toast } from '#/ui/feedback'
import { readShortDrama, type ShortDramaListItem } from './shortDramaListItem'

/** The signed-in user's dramas and drafts, in the server's order. */
export function useShortDramas() {
  const t = useTexts('creation.aiShortDrama')
  const restored = useAuthHydration()
  const userId = useCurrentUserId()
  const list = usePagedList(
    async ({ page, size, signal }) => {
      const answer = await getShortDramas({ page, size }, { signal })
      return { ...answer, data: (answer.data ?? []).map(readShortDrama) }
    },
    restored ? userId : null,
    {
      replacesKnown: true,
      onRefreshFailed: ({ message }) => toast.error(message || t('listLoadFailed')),
    },
  )

  const { setItems } = list
  const remove = useCallback(
    ({ id, type }: ShortDramaListItem) =>
      void confirm({
        title: t('listDeleteTitle'),
        content: t('listDeleteDesc'),
        okText: t('listDeleteOk'),
        cancelText: t('listDeleteCancel'),
        danger: true,
        action: async () => {
          const answer = await deleteShortDrama(id, type)
          if (!answer.success) return showFailure(answer, t('listDeleteFailed'))
          setItems((items) => items.filter((item) => item.id !== id))
          toast.success(t('listDeleteSuccess'))
        },
      }),
    [t, setItems],
  )

  /** A guest has none, and the server says so. */
  const needsAccount = !userId && isRefusedWith(list, 401)
  return { list, remove, needsAccount }
}
