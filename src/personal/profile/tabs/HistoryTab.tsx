/*
 * Lists generations as task cards that can be viewed, deleted or cancelled, and published. The
 * list belongs to the parent: useTaskActions reports changed fields, and these are written into it
 * through setItems and changeTask. The only state kept here is the task under preview.
 */
import { useCallback, useMemo, useState, type RefObject } from 'react'
import { useLocale } from '#/core/language/locale'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import { GenerationTaskCard } from '#/creation/tasks/GenerationTaskCard'
import { changeTask } from '#/creation/tasks/mergeTasks'
import { useTaskActions } from '#/creation/tasks/useTaskActions'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { showFailure, toast } from '#/ui/feedback'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { PagedItems } from '#/ui/lists/PagedItems'
import styles from './HistoryTab.module.css'

const GenerationPreviewOverlay = lazyLayer(
  () => import('#/creation/tasks/GenerationPreviewOverlay'),
)

interface Props {
  list: PagedList<AiGeneration>
  rootRef: RefObject<Element | null>
}

/** What the signed-in person has had generated. */
export function HistoryTab({ list, rootRef }: Props) {
  const locale = useLocale()
  const t = useTexts('personal.home')
  // Null means that no preview is open. One overlay beside the list serves all cards, and it is
  // seeded with the task that was pressed.
  const [viewed, view] = useState<AiGeneration | null>(null)
  const { setItems } = list
  // The change is given as a function of the current tasks, so it applies to the list as it is
  // when the answer arrives, including pages loaded in the meantime. Depending on setItems alone
  // keeps the callback steady while the list grows.
  const { remove, publish, isBusy, isPublishing } = useTaskActions(
    useCallback((task, fields) => setItems((tasks) => changeTask(tasks, task, fields)), [setItems]),
  )
  // The handlers stay the same as long as remove and publish do, so spreading them on the cards
  // brings no new functions on each render.
  const actions = useMemo(
    () => ({
      // Success is checked here because this action has a message for both outcomes.
      async onDeleteOrCancel(task: AiGeneration) {
        const answer = await remove(task)
        if (answer.success) toast.success('已删除')
        else showFailure(answer, '删除失败，请稍后重试')
      },
      // The answer goes to showFailure whatever the outcome, so this relies on showFailure to tell
      // a success from a failure.
      async onPublishToGalleryChange(task: AiGeneration, isPublic: boolean) {
        showFailure(await publish(task, isPublic), '更新作品墙同步状态失败，请稍后重试')
      },
    }),
    [remove, publish],
  )

  return (
    <>
      <PagedItems
        list={list}
        rootRef={rootRef}
        empty={t('emptyHistory')}
        loadMoreText={t('loading')}
      >
        <div className={styles.cards}>
          {list.items.map((task) => (
            <GenerationTaskCard
              key={idOf(task)}
              item={task}
              locale={locale}
              mediaType="image"
              actionLoading={isBusy(task)}
              galleryLoading={isPublishing(task)}
              onView={view}
              {...actions}
            />
          ))}
        </div>
      </PagedItems>
      <WhenFirst wanted={Boolean(viewed)} onClose={() => view(null)}>
        {viewed && (
          <GenerationPreviewOverlay
            open
            taskId={idOf(viewed)}
            seedData={viewed}
            locale={locale}
            onClose={() => view(null)}
          />
        )}
      </WhenFirst>
    </>
  )
}
