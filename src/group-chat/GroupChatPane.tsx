import { useState } from 'react'
import { useUIStore } from '#/core/useUIStore'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { ScreenState } from '#/ui/states/ScreenState'
import type { GroupChatLabels } from './groupChatLabels'
import styles from './GroupChatPane.module.css'

export type GroupPane = 'create' | 'search'

const waiting = <ScreenState is="loading" />
const GroupChatCreateForm = lazyLayer(() => import('./form/GroupChatCreateForm'), waiting)
const GroupChatSearchPanel = lazyLayer(() => import('./search/GroupChatSearchPanel'), waiting)

const FORM_ID = 'create-group-chat-form'

interface Props {
  pane: GroupPane | null
  locale: string
  labels: GroupChatLabels
  onClose: () => void
  onOpenGroup: (group: GroupChat) => void
  /** `isAwaited`: nobody has closed the form meanwhile. */
  onCreated: (group: GroupChat, isAwaited: boolean) => void
  onBindEmailRequired: () => void
}

/**
 * Where groups are made and found: a dialog on desktops, the whole screen of a phone. It stays the
 * same piece when a tablet is turned, and keeps what was typed.
 */
export function GroupChatPane(props: Props) {
  const { pane, onClose } = props
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  if (!pane) return null
  return (
    <KvModal visible closesOnEscape fullscreen={!isDesktop} onClose={onClose}>
      <WhenFirst wanted onClose={onClose}>
        <Content {...props} pane={pane} embedded={isDesktop} />
      </WhenFirst>
    </KvModal>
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
  const title = pane === 'search' ? labels.searchGroup : labels.createPageTitle
  const look = embedded
    ? { title, onClose, className: styles.card }
    : { role: 'dialog', 'aria-modal': true, 'aria-label': title, className: styles.whole }
  if (pane === 'search') {
    return (
      <DialogCard {...look}>
        <div className={embedded ? styles.search : styles.fill}>
          <GroupChatSearchPanel {...shared} onBack={onClose} onOpenGroup={onOpenGroup} />
        </div>
      </DialogCard>
    )
  }
  return (
    <DialogCard
      {...look}
      buttons={
        embedded && (
          <>
            <KvButton onClick={onClose}>{labels.cancel}</KvButton>
            <KvButton look="primary" type="submit" form={FORM_ID} busy={submitting}>
              {labels.createAction}
            </KvButton>
          </>
        )
      }
    >
      <GroupChatCreateForm
        {...shared}
        formId={FORM_ID}
        onSubmittingChange={setSubmitting}
        onCancel={onClose}
        onCreated={onCreated}
        onBindEmailRequired={onBindEmailRequired}
      />
    </DialogCard>
  )
}
