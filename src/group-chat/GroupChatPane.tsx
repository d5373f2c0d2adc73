import { useState } from 'react'
import { useUIStore } from '#/core/useUIStore'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { useFocusInside } from '#/ui/layers/useFocusInside'
import { useLayer } from '#/ui/layers/useLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { ScreenState } from '#/ui/states/ScreenState'
import type { GroupChatLabels } from './groupChatLabels'
import styles from './GroupChatPane.module.css'

export type GroupPane = 'create' | 'search'

const waiting = <ScreenState is="loading" />
const GroupChatCreateForm = lazyLayer(
  async () => ({
    default: (await import('./form/GroupChatCreateForm')).GroupChatCreateForm,
  }),
  waiting,
)
const GroupChatSearchPanel = lazyLayer(
  async () => ({
    default: (await import('./search/GroupChatSearchPanel')).GroupChatSearchPanel,
  }),
  waiting,
)

const FORM_ID = 'desktop-create-group-chat-form'

interface Props {
  pane: GroupPane | null
  locale: string
  labels: GroupChatLabels
  onClose: () => void
  onOpenGroup: (group: GroupChat) => void
  onCreated: (group: GroupChat) => void
  onBindEmailRequired: () => void
}

/** Where groups are made and found: a dialog on desktops, the whole screen of a phone. */
export function GroupChatPane(props: Props) {
  const { pane, onClose } = props
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isWholeScreen = pane !== null && !isDesktop
  useLayer(isWholeScreen, onClose)
  const focusInside = useFocusInside(isWholeScreen)

  if (!pane) return null
  const content = (
    <WhenFirst wanted onClose={onClose}>
      <Content {...props} pane={pane} embedded={isDesktop} />
    </WhenFirst>
  )
  return isDesktop ? (
    <KvModal visible closesOnEscape onClose={onClose}>
      {content}
    </KvModal>
  ) : (
    <div
      {...focusInside}
      role="dialog"
      aria-modal
      aria-label={pane === 'search' ? props.labels.searchGroup : props.labels.createPageTitle}
      className={styles.overlay}
    >
      {content}
    </div>
  )
}

function Content({
  pane,
  embedded,
  locale,
  labels,
  ...props
}: Props & { pane: GroupPane; embedded: boolean }) {
  const { onClose, onOpenGroup, onCreated, onBindEmailRequired } = props
  const [submitting, setSubmitting] = useState(false)
  const shared = { locale, embedded }
  if (pane === 'search') {
    const panel = <GroupChatSearchPanel {...shared} onBack={onClose} onOpenGroup={onOpenGroup} />
    return embedded ? (
      <DialogCard title={labels.searchGroup} className={styles.card} onClose={onClose}>
        <div className={styles.search}>{panel}</div>
      </DialogCard>
    ) : (
      panel
    )
  }
  const form = (
    <GroupChatCreateForm
      {...shared}
      formId={embedded ? FORM_ID : undefined}
      onSubmittingChange={setSubmitting}
      onCancel={onClose}
      onCreated={onCreated}
      onBindEmailRequired={onBindEmailRequired}
    />
  )
  return embedded ? (
    <DialogCard
      title={labels.createPageTitle}
      className={styles.card}
      onClose={onClose}
      buttons={
        <>
          <KvButton onClick={onClose}>{labels.cancel}</KvButton>
          <KvButton look="primary" type="submit" form={FORM_ID} busy={submitting}>
            {labels.createAction}
          </KvButton>
        </>
      }
    >
      {form}
    </DialogCard>
  ) : (
    form
  )
}
