import { useState } from 'react'
import { useSignInGate } from '#/core/session/useSignInGate'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { FeedbackContact } from './FeedbackContact'
import { FeedbackForm } from './FeedbackForm'
import { FeedbackHistory } from './FeedbackHistory'
import { useFeedbackForm } from './useFeedbackForm'
import { useFeedbackHistory } from './useFeedbackHistory'
import styles from './FeedbackPage.module.css'

const tabs = [
  { id: 'form', label: '反馈与投诉' },
  { id: 'history', label: '历史记录' },
]

/** Suggestions and complaints, with what has become of the earlier ones. */
export default function FeedbackPage() {
  const passGate = useSignInGate()
  const signedIn = useUserStore(isSignedIn)
  const [chosen, setTab] = useState('form')
  const tab = signedIn ? chosen : 'form'
  const history = useFeedbackHistory(tab === 'history')
  const form = useFeedbackForm({
    onPrefilled: () => setTab('form'),
    onSent: () => {
      setTab('history')
      history.reload()
    },
  })

  return (
    <div className={styles.page} lang="zh-Hans">
      <MobilePageHeader title="反馈与投诉" />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <div className={styles.content}>
          <SlidingTabBar
            tabs={tabs}
            activeKey={tab}
            onChange={(id) => {
              if (id === 'form' || passGate()) setTab(id)
            }}
          />
          <FeedbackContact />
          {tab === 'form' ? <FeedbackForm form={form} /> : <FeedbackHistory {...history} />}
        </div>
      </div>
    </div>
  )
}
