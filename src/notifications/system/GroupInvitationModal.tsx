import { X } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useBusy } from '#/core/requests/useBusy'
import { useTexts } from '#/core/language/texts'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import {
  parseNotificationPayload,
  pickGroupInvitationIds,
} from '#/data/notifications/notificationPayload'
import { KvButton } from '#/ui/controls/KvButton'
import { showFailure, toast } from '#/ui/feedback'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { GroupChatAvatar } from '#/group-chat/GroupChatAvatar'
import { getGroupChatLabels } from '#/group-chat/groupChatLabels'
import { GroupChatName } from '#/group-chat/GroupChatName'
import styles from './GroupInvitationModal.module.css'

interface Props {
  item: NotificationItem
  locale: string
  onClose: () => void
}

type Decision = 'accept' | 'reject'

/** Asks whether somebody wants to join the group that they are invited to. */
export default function GroupInvitationModal({ item, locale, onClose }: Props) {
  const labels = useMemo(() => getGroupChatLabels(locale), [locale])
  const common = useTexts('components.common', locale)
  const { name, title, message, avatarUrl, isOfficial } = readInvitation(item)
  const [busy, run] = useBusy()
  const [decision, setDecision] = useState<Decision>()

  const decide = (chosen: Decision) =>
    run(async () => {
      const ids = pickGroupInvitationIds(item)
      if (!ids) return toast.error(labels.invitationInvalid)
      setDecision(chosen)
      const call =
        chosen === 'accept'
          ? groupChatApi.acceptGroupChatInvitation
          : groupChatApi.rejectGroupChatInvitation
      const answer: ApiResponse<unknown> = await call(ids.groupId, ids.invitationId)
      if (!answer.success) return showFailure(answer, labels.operationFailed)
      if (chosen === 'accept') {
        useGroupChatStore.getState().upsertMyGroup({
          id: ids.groupId,
          name: name || title,
          avatarUrl,
          isOfficial,
          ...(answer.data as GroupChat | null),
          joinStatus: 'joined',
          membershipState: 'active',
        })
        toast.success(labels.acceptInvitationSuccess)
      } else {
        toast.success(labels.rejectInvitationSuccess)
      }
      onClose()
    })

  const button = (chosen: Decision, text: string) => (
    <KvButton
      look={chosen === 'accept' ? 'primary' : 'quiet'}
      busy={busy && decision === chosen}
      disabled={busy}
      onClick={() => void decide(chosen)}
    >
      {text}
    </KvButton>
  )
  return (
    <KvModal visible maskClosable closesOnEscape onClose={busy ? undefined : onClose}>
      <DialogCard
        role="dialog"
        aria-modal
        aria-label={title || labels.groupChats}
        className={styles.card}
        buttons={
          <>
            {button('reject', labels.rejectInvitation)}
            {button('accept', labels.acceptInvitation)}
          </>
        }
      >
        <button
          type="button"
          className={styles.close}
          aria-label={common('close')}
          disabled={busy}
          onClick={onClose}
        >
          <X size={18} aria-hidden />
        </button>
        <div className={styles.group}>
          <GroupChatAvatar size={56} name={name || title} avatarUrl={avatarUrl} />
          <GroupChatName
            as="h3"
            name={title || labels.groupChats}
            nameClassName={styles.name}
            isOfficial={isOfficial}
            officialLabel={labels.officialBadge}
          />
          {message && <p className={styles.message}>{message}</p>}
        </div>
      </DialogCard>
    </KvModal>
  )
}

/** What the notification tells of the group; its keys differ by the backend's age. */
function readInvitation({ data, title, message }: NotificationItem) {
  const payload = parseNotificationPayload(data) ?? {}
  const first = (...keys: string[]) =>
    keys.map((key) => String(payload[key] ?? '').trim()).find(Boolean) ?? ''
  const name = first('groupName', 'group_name', 'name')
  const official = payload.isOfficial ?? payload.is_official
  return {
    name,
    title: title?.trim() || name,
    message: message?.trim() ?? '',
    avatarUrl:
      first('groupAvatar', 'group_avatar', 'avatar', 'avatarUrl', 'avatar_url') || undefined,
    isOfficial: [true, 'true', 1].includes(official as boolean),
  }
}
