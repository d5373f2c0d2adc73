/*
 * Draws the tab bar and, below it, either the members or the requests to join as rows of
 * PersonRow. It keeps no state: the tab comes from the parent, the lists and the actions from the
 * result of useGroupMembers. Presses go back up through onTabChange, people.remove and
 * people.decide, and the changed lists then come down again as props.
 */
import { MessageCirclePlus } from 'lucide-react'
import { formatText } from '#/core/language/texts'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import type { GroupChatLabels } from '../groupChatLabels'
import { moveFocusByArrow } from '#/ui/controls/moveFocusByArrow'
import { ScreenState } from '#/ui/states/ScreenState'
import { memberDate } from './memberDate'
import { PersonRow } from './PersonRow'
import type { useGroupMembers } from './useGroupMembers'
import styles from './GroupPeople.module.css'

export type PeopleTab = 'members' | 'applications'

interface Props {
  group: GroupChat
  people: ReturnType<typeof useGroupMembers>
  locale: string
  labels: GroupChatLabels
  tab: PeopleTab
  onTabChange: (tab: PeopleTab) => void
  onInvite: () => void
}

/** The members and, for the owner, who wants to be one. */
export function GroupPeople({ group, people, locale, labels, tab, ...props }: Props) {
  const { members, applications, me } = people
  const isOwner = group.currentUserRole === 'owner'
  const openProfile = useOpenUserProfile()
  // Gives undefined, and so a picture without a click handler, for the user's own row and for a
  // request that carries no user id.
  const openerOf = (userId: string | undefined) =>
    userId && userId !== me ? () => openProfile(userId) : undefined

  // The second tab needs the role to be exactly 'owner'; a role that is not known yet gives the
  // members tab alone.
  const tabs = [
    ['members', labels.membersTab],
    ...(isOwner ? ([['applications', labels.applicationsTab]] as const) : []),
  ] as const

  const content = () => {
    // Data is looked at before loading and error: as long as there is a list, a reload that is
    // running or has failed does not take it off the screen.
    const { data, loading, error, reload } = tab === 'members' ? members : applications
    if (!data) {
      if (loading) return <ScreenState is="loading" locale={locale} />
      // With || an empty message falls back to the general label too, which ?? would let through
      // as a blank text.
      const why = error?.message || labels.operationFailed
      // A group that is gone gets the empty state without a retry, as asking again cannot bring it
      // back. Any other failure offers the reload of the list whose tab is open.
      const again = people.isMissing
        ? ({ is: 'empty' } as const)
        : ({ is: 'error', onRetry: reload } as const)
      return <ScreenState {...again} locale={locale} text={why} />
    }
    if (tab === 'members') {
      return members.data?.map((member) => (
        <PersonRow
          key={member.id}
          person={member}
          badge={member.role === 'owner' && labels.ownerBadge}
          line={formatText(labels.joinedAt, { date: memberDate(member.joinedAt) })}
          onAvatarClick={openerOf(member.id)}
          actions={[
            isOwner &&
              member.role !== 'owner' && {
                label: labels.removeMember,
                // Reached when an owner looks at somebody who is not the owner. In the other cases
                // the entry is false, which PersonRow skips, so the owner's own row has no button.
                onClick: () => void people.remove(member),
              },
          ]}
        />
      ))
    }
    // An empty array is truthy and passes the check for missing data above, so "nobody has
    // applied" needs its own answer here.
    if (!applications.data?.length) {
      return <ScreenState is="empty" locale={locale} text={labels.noApplications} />
    }
    // The row is keyed and marked busy by the id of the request, while the profile opens by the id
    // of the user. Just the row whose decision is under way has its buttons disabled.
    return applications.data.map((application) => (
      <PersonRow
        key={application.id}
        person={application}
        line={formatText(labels.appliedAt, { date: memberDate(application.appliedAt) })}
        onAvatarClick={openerOf(application.userId)}
        busy={application.id === people.decidedId}
        actions={[
          {
            label: labels.rejectApplication,
            onClick: () => void people.decide(application, 'reject'),
          },
          {
            label: labels.approveApplication,
            isPrimary: true,
            onClick: () => void people.decide(application, 'approve'),
          },
        ]}
      />
    ))
  }
  // The selected tab alone is in the tab order; one at -1 gets keyboard focus through the key
  // handler on the bar.
  return (
    <>
      <div className={styles.bar}>
        <div role="tablist" className={styles.tabs} onKeyDown={moveFocusByArrow}>
          {tabs.map(([name, label]) => (
            <button
              key={name}
              type="button"
              role="tab"
              aria-selected={name === tab}
              tabIndex={name === tab ? 0 : -1}
              onClick={() => props.onTabChange(name)}
            >
              {label}
            </button>
          ))}
        </div>
        {isOwner && (
          <button type="button" className={styles.invite} onClick={props.onInvite}>
            <MessageCirclePlus size={16} aria-hidden />
            {labels.addMember}
          </button>
        )}
      </div>
      <div className={`${styles.card} overflow-y-auto`}>{content()}</div>
    </>
  )
}
