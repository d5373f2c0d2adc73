import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { useInBrowser } from '#/ui/BrowserOnly'
import { KvButton } from '#/ui/controls/KvButton'
import { ScreenState } from '#/ui/states/ScreenState'
import { findCompetition } from './findCompetition'
import { RewardRulesText } from './RewardRulesText'
import { readRewardRules } from './rewardRules'
import styles from './CommunityRewardRulesPage.module.css'

/** How a competition is decided and what can be won in it. */
export default function CommunityRewardRulesPage() {
  const locale = useLocale()
  const t = useTexts('community.competition')
  const [query] = useSearchParams()
  const id = (query.get('id') ?? query.get('competitionId') ?? '').trim()
  const {
    data: competition,
    loading,
    error,
    reload,
  } = useAnswer((signal) => findCompetition(id, signal), useInBrowser() ? id : null)

  const content = () => {
    if (loading) return <ScreenState is="loading" text={t('loading')} />
    if (error) {
      const text = error.message || t('errors.fetchCompetitionFailed')
      return <ScreenState is="error" text={text} onRetry={reload} />
    }
    const rules = competition && readRewardRules(competition, locale)
    if (rules && Object.values(rules).some(({ length }) => length)) {
      return <RewardRulesText competition={competition} rules={rules} />
    }
    return (
      <ScreenState is="empty" text={t('emptyRules')}>
        <KvButton onClick={reload}>{t('retry')}</KvButton>
      </ScreenState>
    )
  }
  return (
    <div className={styles.page}>
      <MobilePageHeader locale={locale} title={t('rewardRules')} />
      <div className={`${styles.body} overflow-y-auto`} tabIndex={0}>
        {content()}
      </div>
    </div>
  )
}
