/*
 * Lets somebody search for people, tick them and invite them to a group. The search and its rows
 * belong to `KeywordSearch`, while the ticks are kept here as a list of ids. An invitation sends
 * those ids in their order and hands the members that come back to `onInvited`. Each new search,
 * and emptying the field, clears the ticks, so nobody is invited who is no longer in view.
 */
import { useState } from 'react'
import { currentUserId } from '#/core/session/currentUser'
import { formatText } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChatMember } from '#/data/group-chat/groupChatTypes'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { getGroupChatLabels } from '../groupChatLabels'
import { KvButton } from '#/ui/controls/KvButton'
import { showFailure, toast } from '#/ui/feedback'
import { KeywordSearch } from '../search/KeywordSearch'
import { PersonRow } from './PersonRow'
import styles from './GroupChatInvitePanel.module.css'

interface Props {
  groupId: string
  locale: string
  /**
   * Decides who is shown as joined with a disabled box, and is checked once more when inviting.
   */
  memberIds: string[]
  onBack: () => void
  onInvited: (members: GroupChatMember[]) => void
}

/** Finds people and invites those that are ticked, in the order of the ticks. */
export default function GroupChatInvitePanel({ groupId, locale, memberIds, ...props }: Props) {
  const labels = getGroupChatLabels(locale)
  // A list rather than a set of flags, because its order is the order of the invitations.
  const [ticked, setTicked] = useState<string[]>([])
  const [inviting, during] = useBusy()

  // Ticking adds at the end. With 10 and 9 ticked the list is [10, 9]; unticking 10 and ticking it
  // again makes it [9, 10].
  const toggle = (id: string) =>
    setTicked((ids) => (ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]))

  const invite = () =>
    during(async () => {
      // Somebody can have become a member since being ticked. Their box is then disabled, but the
      // id is still in the list and has to be dropped here.
      const ids = ticked.filter((id) => !memberIds.includes(id))
      if (!ids.length) return toast.warning(labels.selectUsersToInvite)
      const answer = await groupChatApi.inviteGroupChatMembers(groupId, ids)
      // The ticks stay after a failure, so the same people can be invited again without another
      // search.
      if (!answer.success) return showFailure(answer, labels.operationFailed)
      toast.success(labels.inviteSuccess)
      // An answer without data still counts as success and reports an empty list.
      props.onInvited(answer.data ?? [])
    })
  return (
    <div className={styles.panel}>
      <MobilePageHeader
        locale={locale}
        title={labels.addMemberTitle}
        isLayer
        onBack={props.onBack}
        className={styles.header}
        rightArea={
          <KvButton
            look="primary"
            small
            busy={inviting}
            disabled={!ticked.length}
            onClick={() => void invite()}
          >
            {labels.inviteAction}
          </KvButton>
        }
      />
      <div className={styles.body}>
        <KeywordSearch
          locale={locale}
          texts={{
            placeholder: labels.searchUsername,
            action: labels.searchAction,
            hint: labels.inviteSearchHint,
            empty: labels.noInviteCandidates,
            failed: labels.operationFailed,
          }}
          search={async (keyword, signal) => {
            // Takes the current user out of the results, since nobody invites themselves. The rest
            // of the answer is passed on unchanged, so a failure stays one even though its data
            // becomes an empty list. If the user was the only match, the text for no candidates
            // appears.
            const answer = await groupChatApi.searchInviteCandidates(keyword, { signal })
            return {
              ...answer,
              data: answer.data?.filter(({ id }) => id !== currentUserId()) ?? [],
            }
          }}
          onReset={() => setTicked([])}
        >
          {(people) =>
            people.map((person) => {
              // Members stay in the list, marked as joined, instead of vanishing, so a search for
              // one doesn't look as if it had found nobody.
              const isMember = memberIds.includes(person.id)
              return (
                <PersonRow
                  key={person.id}
                  person={person}
                  line={formatText(labels.uidLabel, { uid: person.uid })}
                  actions={[isMember && { label: labels.joined }]}
                >
                  <input
                    type="checkbox"
                    className={styles.tick}
                    aria-label={person.name}
                    checked={ticked.includes(person.id)}
                    disabled={isMember}
                    onChange={() => toggle(person.id)}
                  />
                </PersonRow>
              )
            })
          }
        </KeywordSearch>
      </div>
    </div>
  )
}
