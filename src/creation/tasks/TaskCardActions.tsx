import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { downloadMedia } from '#/media/saving/downloadMedia'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { confirm } from '#/ui/feedback'
import { KvSpin } from '#/ui/states/KvSpin'
import { isAudioTask, isTextTask, taskDownload } from './taskFacts'
import styles from './TaskCardActions.module.css'

export interface TaskActions {
  /** It is being deleted, cancelled or started again. */
  actionLoading: boolean
  onDeleteOrCancel: (item: AiGeneration) => void
  onRetry?: (item: AiGeneration) => void
  onView: (item: AiGeneration) => void
}

interface Props extends TaskActions {
  /** Done or failed. */
  item: AiGeneration
  locale: string
}

/** What can be done with a job that has ended. */
export function TaskCardActions({ item, locale, actionLoading, ...props }: Props) {
  const t = useTexts('creation.tasks', locale)
  const common = useTexts('creation.common', locale)
  const [downloading, download] = useBusy()
  const done = item.status === 'completed'
  const file = done ? taskDownload(item) : null
  const hasResult =
    Boolean(item.resultUrls?.[0]) ||
    (typeof item.result === 'string' && item.result !== '') ||
    isTextTask(item) ||
    isAudioTask(item)

  const ask = async () => {
    const agreed = await confirm({
      title: t(done ? 'confirmDeleteTitle' : 'confirmCancelTitle'),
      content: t(done ? 'confirmDeleteDesc' : 'confirmCancelDesc'),
      okText: t('confirm'),
      cancelText: t('cancel'),
      danger: true,
    })
    if (agreed) props.onDeleteOrCancel(item)
  }
  return (
    <div className={styles.actions}>
      <DropdownMenu
        label="more"
        className={styles.button}
        disabled={actionLoading}
        entries={[
          {
            key: 'end',
            label: t(done ? 'delete' : 'cancel'),
            danger: true,
            onSelect: () => void ask(),
          },
        ]}
      >
        · · ·
      </DropdownMenu>
      {file && (
        <SteadyButton
          className={styles.button}
          resting={downloading}
          aria-busy={downloading}
          aria-label={common('download')}
          onClick={() => void download(() => downloadMedia({ ...file, locale }))}
        >
          {downloading ? <KvSpin size={16} /> : common('download')}
        </SteadyButton>
      )}
      <SteadyButton
        className={`${styles.button} ${styles.primary}`}
        resting={actionLoading}
        onClick={() => {
          if (!done) props.onRetry?.(item)
          else if (hasResult) props.onView(item)
        }}
      >
        {done ? t('view') : common('retry')}
      </SteadyButton>
    </div>
  )
}
