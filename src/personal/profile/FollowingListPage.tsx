import { useSearchParams } from 'react-router'
import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { PROFILE_TARGET_QUERY_KEY, resolvePublicUserId } from '#/navigation/paths/profilePaths'
import { useInBrowser } from '#/ui/BrowserOnly'
import { PagedItems } from '#/ui/lists/PagedItems'
import { ScreenState } from '#/ui/states/ScreenState'
import { FollowingRow } from './following/FollowingRow'
import { useFollowingList } from './following/useFollowingList'
import styles from './FollowingListPage.module.css'

/** Whom somebody follows. */
export default function FollowingListPage() {
  const t = useTexts('personal.home')
  const inBrowser = useInBrowser()
  const [query] = useSearchParams()
  const userId = inBrowser ? resolvePublicUserId(query.get(PROFILE_TARGET_QUERY_KEY)) : ''
  const { list, people } = useFollowingList(userId)

  const content = () => {
    if (!inBrowser) return <ScreenState is="loading" />
    if (!userId) return <ScreenState is="empty" text={t('followingInvalidUser')} />
    return (
      <PagedItems list={list} count={people.length} empty={t('followingEmpty')}>
        <ul className={styles.rows}>
          {people.map((person) => (
            <li key={person.id}>
              <FollowingRow {...person} />
            </li>
          ))}
        </ul>
      </PagedItems>
    )
  }
  return (
    <div className={styles.page}>
      <MobilePageHeader
        title={t('followingListTitle')}
        rightArea={
          <span className={styles.count}>{t('followingListCount', { count: people.length })}</span>
        }
      />
      <div className={`${styles.scroller} overflow-y-auto`}>{content()}</div>
    </div>
  )
}
