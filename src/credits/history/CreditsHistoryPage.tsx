/*
 * Shows the coin movements of the signed-in user, loaded page by page, with a button below that
 * names the balance and leads to the recharge page. Each page is fetched by `useCreditsHistory`,
 * turned into entries by `readTransactions` and drawn by `TransactionRow`. Guests get the
 * signed-out state in place of the list.
 */
import { useRef } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useIsGuest } from '#/core/session/useIsGuest'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { useTexts } from '#/core/language/texts'
import { useDisplayCreditsBalance } from '#/data/credits/useDisplayCreditsBalance'
import { getUserCreditsHistory } from '#/data/users/userProfileApi'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { useInBrowser } from '#/ui/BrowserOnly'
import { PagedItems } from '#/ui/lists/PagedItems'
import { useKeptList } from '#/ui/lists/useKeptList'
import { ScreenState } from '#/ui/states/ScreenState'
import { readTransactions } from './creditsTransaction'
import { TransactionRow } from './TransactionRow'
import { coinsText } from './transactionTexts'
import styles from './CreditsHistoryPage.module.css'

function useCreditsHistory() {
  // Part of the list's identity, so that one user's rows are not kept for another. It becomes null
  // for somebody without an id, and no history is requested for guests.
  const userId = useCurrentUserId()
  const list = useKeptList(async ({ page, size }) => {
    const answer = await getUserCreditsHistory({ page, size })
    // The rest of the answer passes through, so the list still sees a failure. The second argument
    // counts the rows on earlier pages: page 3 with 20 rows each starts at 40. Rows without an id
    // get theirs from this count, and React needs those keys to differ across pages.
    return { ...answer, data: readTransactions(answer.data, (page - 1) * size) }
  }, userId || null)
  return { list, isGuest: useIsGuest() }
}

/** Every coin that came and went. */
export default function CreditsHistoryPage() {
  const locale = useLocale()
  const t = useTexts('creditsHistoryPage')
  const navigate = useNavigate()
  // Until this is true the button shows 0 coins in place of the balance.
  const inBrowser = useInBrowser()
  const balance = useDisplayCreditsBalance()
  const { list, isGuest } = useCreditsHistory()
  // The rows scroll in this box and not in the window, so `PagedItems` needs it as the root for
  // its margin of 160px.
  const scroller = useRef<HTMLDivElement>(null)
  useSignInPrompt()

  return (
    <div className={styles.page}>
      <MobilePageHeader locale={locale} title={t('title')} />
      <div ref={scroller} className={`${styles.scroller} overflow-y-auto`} tabIndex={0}>
        {isGuest ? (
          <ScreenState is="signed-out" />
        ) : (
          <PagedItems
            list={list}
            locale={locale}
            empty={t('empty')}
            loadMoreText={t('loadingMore')}
            noMoreText={t('noMore')}
            failedText={t('loadFailed')}
            rootRef={scroller}
            rootMargin="160px 0px"
          >
            <ul className={styles.rows}>
              {list.items.map((entry) => (
                <TransactionRow key={entry.id} entry={entry} locale={locale} />
              ))}
            </ul>
          </PagedItems>
        )}
      </div>
      <div className={styles.foot}>
        <button
          type="button"
          className={styles.recharge}
          onClick={() => void navigate(localePath(locale, '/recharge'))}
        >
          <strong>{t('rechargeCta')}</strong>
          <span>
            {t('currentCoins')} {coinsText(inBrowser ? balance : 0, locale)}
          </span>
        </button>
      </div>
    </div>
  )
}
