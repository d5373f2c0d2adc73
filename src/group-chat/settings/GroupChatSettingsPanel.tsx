/*
 * Shows the settings of one group and lays the edit form or the invite panel over them. The group
 * comes from the room store once it is there and from the caller's preview until then; members and
 * requests come from useGroupMembers, whose result goes on to GroupPeople. One state, `opened`,
 * says what lies on top, and the main part is hidden meanwhile, not unmounted. Saving writes to
 * the store, inviting goes through the hook, and leaving or dissolving ends in onExited.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { loadGroup } from '#/data/group-chat/openRoom'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { getGroupChatLabels } from '../groupChatLabels'
import { confirm, showFailure } from '#/ui/feedback'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { useLayer } from '#/ui/layers/useLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { GroupChatSettingsHeader } from './GroupChatSettingsHeader'
import { GroupPeople, type PeopleTab } from './GroupPeople'
import { useGroupMembers } from './useGroupMembers'
import styles from './GroupChatSettingsPanel.module.css'

const GroupChatEditPanel = lazyLayer(() => import('../form/GroupChatEditPanel'))
const GroupChatInvitePanel = lazyLayer(() => import('./GroupChatInvitePanel'))

interface Props {
  groupId: string
  locale: string
  /** What is known of the group until its room is there. */
  previewGroup: GroupChat
  initialTab?: PeopleTab
  /** Whether people see it: the phone's back button closes what lies over it only then. */
  active?: boolean
  onBack: () => void
  /** The group is left, or no more. */
  onExited: () => void
  onGroupMissing: () => void
}

/** Who is in a group: its owner runs it from here, everybody else can leave. */
export function GroupChatSettingsPanel({ groupId, locale, active = true, ...props }: Props) {
  const { initialTab = 'members', onExited } = props
  const labels = getGroupChatLabels(locale)
  const stored = useGroupChatStore(({ rooms }) => rooms[groupId]?.group)
  const group = stored ?? props.previewGroup
  const role = group.currentUserRole
  const people = useGroupMembers(group, labels)
  const { members, applications } = people

  const tellMissing = useEffectEvent(props.onGroupMissing)
  // Depends on isMissing alone: the effect event reads the latest onGroupMissing, so a parent that
  // passes a new function on each render is not told again.
  useEffect(() => {
    if (people.isMissing) tellMissing()
  }, [people.isMissing])

  // The tab is kept together with the initialTab it was chosen under. When the caller passes
  // another one, the pair no longer matches and is replaced during the render, so a new address
  // wins over an earlier click; with the same initialTab the click stands.
  const [wanted, setWanted] = useState({ tab: initialTab, initialTab })
  if (wanted.initialTab !== initialTab) setWanted({ tab: initialTab, initialTab })
  // A known role other than owner forces the members. While the role is still unknown the wanted
  // tab stands, so that a way in that leads to the applications is not lost before the group is
  // loaded.
  const tab = role && role !== 'owner' ? 'members' : wanted.tab

  const [opened, setOver] = useState<'edit' | 'invite' | null>(null)
  // The form edits the stored record. Without one, 'edit' counts as nothing opened, and the main
  // part stays visible instead of giving way to an empty layer.
  const over = opened === 'edit' && !stored ? null : opened
  const close = () => setOver(null)
  /** A late answer leaves alone what was opened since. */
  const closeOnly = (one: typeof opened) => setOver((now) => (now === one ? null : now))
  // What was typed is not lost to a key.
  const { ref, tabIndex } = useLayer(over !== null, active ? close : null, {
    closesOnEscape: false,
    isFree: true,
  })

  // With a stored group the form opens at once. Otherwise the group is loaded first, and a failed
  // answer is shown and opens nothing. After a success the form still appears only when the store
  // holds the group, as `over` is null until then.
  const edit = async () => {
    // A row of the list knows too little: what it lacks would be stored as empty.
    const answer = stored ? null : await loadGroup(groupId)
    if (answer && !answer.success) showFailure(answer, labels.operationFailed)
    else setOver('edit')
  }
  const leave = async () => {
    const left = await confirm({
      title: labels.leaveConfirmTitle,
      content: labels.leaveConfirmDescription,
      okText: labels.confirm,
      cancelText: labels.cancel,
      danger: true,
      action: async () => {
        const answer = await groupChatApi.leaveGroupChat(groupId)
        showFailure(answer, labels.operationFailed)
        return answer.success
      },
    })
    // Reached after the request, which runs inside the confirmation: a refusal returns false
    // there, so the caller does not leave the page of a group the user is still in.
    if (left) onExited()
  }

  return (
    <div className={styles.panel}>
      <div className={styles.main} hidden={over !== null}>
        <GroupChatSettingsHeader
          group={group}
          memberCount={group.memberCount ?? (members.data?.length || undefined)}
          locale={locale}
          labels={labels}
          onBack={props.onBack}
          onEdit={() => void edit()}
          onLeave={() => void leave()}
        />
        <GroupPeople
          group={group}
          people={people}
          locale={locale}
          labels={labels}
          tab={tab}
          onTabChange={(chosen) => {
            // Stored with the current initialTab, or the comparison during the next render would
            // undo the click.
            setWanted({ tab: chosen, initialTab })
            // Asks anew on each press of this tab, even when it is the open one, since requests
            // can arrive while the panel stands.
            if (chosen === 'applications') applications.reload()
          }}
          onInvite={() => setOver('invite')}
        />
      </div>
      <div ref={ref} tabIndex={tabIndex} className={styles.main} hidden={over === null}>
        <WhenFirst wanted={over !== null} onClose={close}>
          {over === 'edit' && stored && (
            <GroupChatEditPanel
              group={stored}
              locale={locale}
              onBack={close}
              onSaved={(saved) => {
                useGroupChatStore.getState().setGroup(groupId, saved)
                closeOnly('edit')
              }}
              onDissolved={onExited}
            />
          )}
          {over === 'invite' && (
            <GroupChatInvitePanel
              groupId={groupId}
              locale={locale}
              memberIds={(members.data ?? []).map(({ id }) => id)}
              onBack={close}
              onInvited={(invited) => {
                // The new members enter the list before the panel closes. The memberIds given to
                // the panel are taken from that list, so the next invitation already knows them.
                people.addInvited(invited)
                closeOnly('invite')
              }}
            />
          )}
        </WhenFirst>
      </div>
    </div>
  )
}
