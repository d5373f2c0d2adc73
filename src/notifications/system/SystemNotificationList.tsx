import { Bell } from 'lucide-react'
import { useRef, useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { inTime } from '#/core/requests/inTime'
import { localePath } from '#/core/language/locale'
import { useIsGuest } from '#/core/session/useIsGuest'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useUIStore } from '#/core/useUIStore'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import { useNotificationPolling } from '#/data/notifications/useNotificationPolling'
import { prepareMediaViewerNavigation } from '#/media/prepareMediaViewerNavigation'
import { getPathnameFromAppHref, isMediaViewerAppRoute } from '#/navigation/paths/appPaths'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { DrawnWhenNear } from '#/ui/lists/DrawnWhenNear'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { useCounterSignal } from '#/ui/useCounterSignal'
import { ALL, categoryName } from './notificationCategories'
import { NotificationDetailModal } from './NotificationDetailModal'
import { NotificationRow } from './NotificationRow'
import { resolveNotificationAction } from './resolveNotificationAction'
import { useNewNotifications } from './useNewNotifications'
import { useSystemNotifications } from './useSystemNotifications'
import styles from './SystemNotificationList.module.css'

const GroupInvitationModal = lazyLayer(() => import('./GroupInvitationModal'))

interface Props {
  locale: string
  /** Whether people see it: until then it loads nothing. */
  active: boolean
  /** Every new value above 0 asks to mark all as read. */
  markAllReadSignal: number
}

/** On a slow line people get where they want before the read mark is confirmed. */
const LONGEST_WAIT_MS = 400

/** What the product has to tell somebody, by category. */
export function SystemNotificationList({ locale, active, markAllReadSignal }: Props) {
  const t = useTexts('personal.notificationList', locale)
  const common = useTexts('components.common', locale)
  const personal = useTexts('personal', locale)
  const navigate = useNavigate()
  const [query, setQuery] = useSearchParams()
  const category = query.get('tab') || ALL
  const scroller = useRef<HTMLDivElement>(null)
  /** Shown over the list: one with something to decide, or to read in full. */
  const [shown, setShown] = useState<{ item: NotificationItem; isInvitation: boolean }>()
  const close = () => setShown(undefined)
  const [, during] = useBusy()
  const isGuest = useIsGuest()
  const news = useSystemNotifications(category, active)
  const { items, categories } = news
  useNewNotifications(news, active)
  useNotificationPolling({ enabled: active })
  useSignInPrompt(active)

  useCounterSignal(markAllReadSignal, () => void news.markAllRead())

  const showCategory = (type: string) => {
    const next = new URLSearchParams(query)
    next.delete('center')
    if (type === ALL) next.delete('tab')
    else next.set('tab', type)
    setQuery(next, { replace: true, preventScrollReset: true })
  }

  const open = async (item: NotificationItem) => {
    await inTime(news.read(item), LONGEST_WAIT_MS, undefined)
    // The user has left the list meanwhile: nothing opens over another page.
    if (!scroller.current) return
    const tab = category === ALL ? '' : `?tab=${encodeURIComponent(category)}`
    const backTo = localePath(locale, `/notifications${tab}`)
    const action = resolveNotificationAction(locale, item, { backTo })
    if (action?.type === 'navigate') {
      if (isMediaViewerAppRoute(getPathnameFromAppHref(action.href))) prepareMediaViewerNavigation()
      void navigate(action.href, { replace: action.replace, preventScrollReset: true })
    } else if (action?.modal === 'daily-checkin') {
      useUIStore.getState().showDailyCheckinModal()
    } else {
      setShown({ item, isInvitation: action !== null })
    }
  }
  const kindOf = ({ type }: NotificationItem) =>
    categoryName(categories.find((one) => one.type === type)?.name, locale, type)

  if (isGuest) return <ScreenState is="signed-out" locale={locale} />
  return (
    <div className={styles.screen}>
      <SlidingTabBar
        tabs={categories.map(({ type, name }) => ({
          id: type,
          label: categoryName(name, locale, type),
        }))}
        activeKey={category}
        onChange={showCategory}
        enableMouseDragScroll
        resetScrollToStartOnChange
        navClassName={styles.tabs}
        tabClassName={styles.tab}
        activeTabClassName={styles.activeTab}
      />
      <p className={styles.count}>{t('unreadCount', { count: news.unreadCount })}</p>
      <div ref={scroller} className={`${styles.scroller} overflow-y-auto`}>
        {!items.length && !news.list.loading && !news.list.error ? (
          <div className={styles.empty} role="status">
            <span className={styles.bell}>
              <Bell size={24} aria-hidden />
            </span>
            {personal('noNotifications')}
          </div>
        ) : (
          <PagedItems
            list={news.list}
            count={items.length}
            locale={locale}
            loadMoreText={common('loading')}
            failedText={t('unavailable')}
            rootRef={scroller}
          >
            <ul className={styles.rows}>
              {items.map((item) => (
                <li key={item.id}>
                  <DrawnWhenNear>
                    <NotificationRow
                      item={item}
                      kind={kindOf(item)}
                      onOpen={() => void during(() => open(item))}
                      onRead={() => void news.read(item)}
                      onDelete={() => void news.remove(item)}
                    />
                  </DrawnWhenNear>
                </li>
              ))}
            </ul>
          </PagedItems>
        )}
      </div>
      {shown && !shown.isInvitation && (
        <NotificationDetailModal item={shown.item} onClose={close} />
      )}
      <WhenFirst wanted={Boolean(shown?.isInvitation)} onClose={close}>
        {shown?.isInvitation && (
          <GroupInvitationModal item={shown.item} locale={locale} onClose={close} />
        )}
      </WhenFirst>
    </div>
  )
}
