import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  type ReactNode,
  type Ref,
} from 'react'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { pinOfficialGroupChats } from '#/data/group-chat/pinOfficialGroupChats'
import { sumGroupUnreadCount } from '#/data/group-chat/useGroupChatStore'
import { useUIStore } from '#/core/useUIStore'
import type { GroupChatLabels } from '../groupChatLabels'
import { useCounterSignal } from '#/ui/useCounterSignal'
import { PullToRefresh } from '#/ui/lists/PullToRefresh'
import { ScreenState } from '#/ui/states/ScreenState'
import { GroupChatCard } from './GroupChatCard'
import { GroupChatCardSkeleton } from './GroupChatCardSkeleton'
import { MOST_GROUPS_WITH_RECOMMENDATIONS } from './groupList'
import { useGroupList } from './useGroupList'
import { useJoinGroup } from './useJoinGroup'
import styles from './GroupChatListPane.module.css'

export type GroupChatListPaneLabels = Pick<
  GroupChatLabels,
  | 'createGroup'
  | 'searchGroup'
  | 'myGroups'
  | 'recommendedGroups'
  | 'joinGroup'
  | 'applied'
  | 'joined'
  | 'members'
  | 'membersFull'
  | 'officialBadge'
  | 'noGroups'
  | 'unavailable'
  | 'joinSuccess'
> & { loading: string }

export interface GroupChatListPaneHandle {
  /** Reads the lists anew while they stay in view. */
  refresh: () => void
  clearUnread: (groupId: string) => void
}

interface Props {
  ref?: Ref<GroupChatListPaneHandle>
  locale: string
  isAuthenticated: boolean
  labels: GroupChatListPaneLabels
  /** Every new value marks all groups as read. */
  markAllReadSignal?: number
  /** The group whose room is on screen: what is said there is read. */
  selectedGroupId?: string | null
  onCreateGroup: () => void
  onSearchGroup: () => void
  onOpenGroup: (group: GroupChat) => void
  /** What is unread everywhere but in the selected group. */
  onOtherUnreadCountChange: (count: number) => void
}

/** The own groups with what was said last, and others to join. */
export function GroupChatListPane({
  locale,
  labels,
  selectedGroupId,
  onOpenGroup,
  ...props
}: Props) {
  const { ref, isAuthenticated, markAllReadSignal = 0 } = props
  const { unavailable } = labels
  const list = useGroupList({ isAuthenticated, selectedGroupId, unavailable })
  const { mine, recommended, loading, recommendedLoading, listLoaded, error, refresh } = list
  const { join, isJoining } = useJoinGroup(labels, (group) => {
    list.setRecommended(group)
    void refresh()
  })
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const scroller = useRef<HTMLDivElement>(null)

  useCounterSignal(markAllReadSignal, () => void list.markAllRead())
  useImperativeHandle(
    ref,
    () => ({ refresh: () => void refresh(), clearUnread: list.clearUnread }),
    [refresh, list.clearUnread],
  )

  const others = sumGroupUnreadCount(mine.filter(({ id }) => id !== selectedGroupId))
  const tellOthers = useEffectEvent(props.onOtherUnreadCountChange)
  useEffect(() => tellOthers(others), [others])

  const skeletons = (isMine: boolean) =>
    [0, 1, 2].map((place) => <GroupChatCardSkeleton key={place} mine={isMine} />)

  const content = () => {
    if (!isAuthenticated) return <ScreenState is="signed-out" locale={locale} />
    if (loading && !listLoaded) return <Rows title={labels.myGroups}>{skeletons(true)}</Rows>
    if (error) {
      const text = error.message || unavailable
      return <ScreenState is="error" locale={locale} text={text} onRetry={() => void list.load()} />
    }
    const offers = mine.length <= MOST_GROUPS_WITH_RECOMMENDATIONS ? recommended : []
    const waits = recommendedLoading && offers.length === 0
    if (!mine.length && !offers.length && !waits) {
      return <ScreenState is="empty" locale={locale} text={labels.noGroups} />
    }
    const shared = { locale, labels }
    return (
      <>
        {mine.length > 0 && (
          <Rows title={labels.myGroups}>
            {pinOfficialGroupChats(mine).map((group) => (
              <GroupChatCard
                {...shared}
                key={group.id}
                group={group}
                variant="mine"
                selected={group.id === selectedGroupId}
                onOpen={onOpenGroup}
              />
            ))}
          </Rows>
        )}
        {(waits || offers.length > 0) && (
          <Rows title={labels.recommendedGroups}>
            {waits
              ? skeletons(false)
              : pinOfficialGroupChats(offers).map((group) => (
                  <GroupChatCard
                    {...shared}
                    key={group.id}
                    group={group}
                    variant="recommended"
                    joining={isJoining(group.id)}
                    onJoin={(wanted) => void join(wanted)}
                  />
                ))}
          </Rows>
        )}
      </>
    )
  }
  const isWaiting = isAuthenticated && (loading || recommendedLoading) && !mine.length
  return (
    <div className={styles.pane}>
      <div className={styles.bar}>
        <button type="button" className={styles.create} onClick={props.onCreateGroup}>
          <img src="/svg/group-chat/create-group.svg" alt="" width={12} height={12} />
          {labels.createGroup}
        </button>
        <button type="button" className={styles.search} onClick={props.onSearchGroup}>
          <img src="/svg/group-chat/search-group.svg" alt="" width={12} height={12} />
          {labels.searchGroup}
        </button>
      </div>
      <div ref={scroller} className={`${styles.scroller} overflow-y-auto`}>
        <PullToRefresh
          container={scroller}
          enabled={!isDesktop && listLoaded}
          onRefresh={refresh}
        />
        <div className={styles.content}>
          <p role="status" className="visually-hidden">
            {isWaiting && labels.loading}
          </p>
          {content()}
        </div>
      </div>
    </div>
  )
}

function Rows({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <h2 className={styles.title}>{title}</h2>
      {children}
    </section>
  )
}
