import { useCallback } from 'react'
import type { ApiError } from '#/core/http/apiResponse'
import { useUIStore } from '#/core/useUIStore'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useIsGuest } from '#/core/session/useIsGuest'
import type { GroupChat, GroupChatMessage } from '#/data/group-chat/groupChatTypes'
import { resendMessage, sendMessage } from '#/data/group-chat/sendMessage'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { confirm, toast } from '#/ui/feedback'
import { ScreenState } from '#/ui/states/ScreenState'
import { GroupChatComposer } from './GroupChatComposer'
import { GroupChatMembershipNotice } from './GroupChatMembershipNotice'
import { GroupChatRoomHeader } from './GroupChatRoomHeader'
import { GroupChatMessageList } from './messages/GroupChatMessageList'
import { GroupChatRiskWarningBanner } from './risk-warning/GroupChatRiskWarningBanner'
import { useRoomOnScreen } from './useRoomOnScreen'
import styles from './GroupChatRoom.module.css'

export interface GroupChatRoomLabels {
  /** "{count} members" */
  members: string
  inputPlaceholder: string
  loading: string
  unavailable: string
  sendFailed: string
  resendConfirmTitle: string
  confirm: string
  cancel: string
  dissolvedTitle: string
  dissolvedDescription: string
  removedTitle: string
  removedDescription: string
}

interface Props {
  groupId: string
  locale: string
  labels: GroupChatRoomLabels
  /** False while the room stands behind another view: nothing in it counts as seen. */
  active?: boolean
  /** What is known of the group before its details are here. */
  previewGroup?: GroupChat
  /** Every new value above 0 takes the keyboard to the field, once that is there. */
  writeSignal?: number
  /** What waits in the other groups. */
  backUnreadCount?: number
  onBack?: () => void
  /** Left out where the group is gone. */
  onOpenSettings?: () => void
  onMessagesLoaded?: (groupId: string) => void
  onGroupMissing?: () => void
}

/** The open group: what was said in it, and the field for what is to be said. */
export function GroupChatRoom(props: Props) {
  const userId = useCurrentUserId()
  // For another group or another person everything starts anew.
  return <OpenRoom key={`${userId} ${props.groupId}`} {...props} />
}

function OpenRoom({ groupId, locale, labels, previewGroup, ...props }: Props) {
  const isGuest = useIsGuest()
  const active = (props.active ?? true) && !isGuest
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const group = useGroupChatStore(({ rooms }) => rooms[groupId]?.group)
  const details = useRoomOnScreen(groupId, active, props.onGroupMissing)

  const resend = useCallback(
    async (message: GroupChatMessage) => {
      if (message.sendStatus !== 'failed') return
      const agreed = await confirm({
        title: labels.resendConfirmTitle,
        okText: labels.confirm,
        cancelText: labels.cancel,
      })
      if (agreed) report(await resendMessage(message), labels.sendFailed)
    },
    [labels.resendConfirmTitle, labels.confirm, labels.cancel, labels.sendFailed],
  )

  const isUnavailable = isGuest || (!group && details.error !== null)
  const shown = {
    name: group?.name || previewGroup?.name || '',
    avatarUrl: group?.avatarUrl ?? previewGroup?.avatarUrl,
    memberCount: group?.memberCount,
    isOfficial: group?.isOfficial ?? previewGroup?.isOfficial,
  }
  return (
    <section className={styles.room} aria-label={shown.name || undefined}>
      <GroupChatRoomHeader
        group={shown}
        locale={locale}
        memberLabel={labels.members}
        hideBackButton={isDesktop}
        backUnreadCount={isDesktop ? 0 : props.backUnreadCount}
        showMemberCount={group?.memberCount !== undefined}
        onBack={props.onBack}
        onOpenSettings={isUnavailable ? undefined : props.onOpenSettings}
      />
      {isGuest ? (
        <ScreenState is="signed-out" locale={locale} className={styles.unavailable} />
      ) : isUnavailable ? (
        <ScreenState
          {...(details.isMissing ? { is: 'empty' } : { is: 'error', onRetry: details.reload })}
          locale={locale}
          text={details.error?.message || labels.unavailable}
          className={styles.unavailable}
        />
      ) : (
        <>
          <GroupChatRiskWarningBanner locale={locale} />
          <GroupChatMessageList
            groupId={groupId}
            locale={locale}
            active={active}
            loadingLabel={labels.loading}
            unavailableLabel={labels.unavailable}
            onRetryFailed={resend}
            onMessagesLoaded={props.onMessagesLoaded}
          />
          <div className={styles.foot}>
            {group && (
              <Foot
                groupId={groupId}
                state={group.membershipState}
                labels={labels}
                writeSignal={props.writeSignal}
              />
            )}
          </div>
        </>
      )}
    </section>
  )
}

interface FootProps {
  groupId: string
  state: GroupChat['membershipState']
  labels: GroupChatRoomLabels
  writeSignal?: number
}

/** The field to write in; who can no longer write reads why. */
function Foot({ groupId, state = 'active', labels, writeSignal }: FootProps) {
  const draft = useGroupChatStore(({ rooms }) => rooms[groupId]?.draft ?? '')
  if (state !== 'active') {
    const isDissolved = state === 'dissolved'
    return (
      <GroupChatMembershipNotice
        title={isDissolved ? labels.dissolvedTitle : labels.removedTitle}
        description={isDissolved ? labels.dissolvedDescription : labels.removedDescription}
      />
    )
  }
  const { setDraft } = useGroupChatStore.getState()
  const submit = async () => {
    // What was typed last may not have been drawn yet.
    const text = useGroupChatStore.getState().rooms[groupId]?.draft.trim()
    if (!text) return
    setDraft(groupId, '')
    report(await sendMessage(groupId, text), labels.sendFailed)
  }
  return (
    <GroupChatComposer
      value={draft}
      placeholder={labels.inputPlaceholder}
      writeSignal={writeSignal}
      onChange={(text) => setDraft(groupId, text)}
      onSubmit={() => void submit()}
    />
  )
}

const report = (error: ApiError | undefined, text: string) => {
  if (error) toast.error(error.message || text)
}
