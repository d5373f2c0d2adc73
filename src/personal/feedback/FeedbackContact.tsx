import { useLocale } from '#/core/language/locale'
import { settings } from '#/core/settings'
import { useTexts } from '#/core/language/texts'
import { useJoinOfficialGroupChat } from '#/notifications/contact/useJoinOfficialGroupChat'
import styles from './FeedbackContact.module.css'

const handle = `@${settings.supportChatHandle.replace(/^@/, '')}`

/** Where somebody answers at once. */
export function FeedbackContact() {
  const t = useTexts('components.contactOfficial')
  const { joining, joinOfficialGroup } = useJoinOfficialGroupChat(useLocale())
  return (
    <p className={styles.line}>
      如遇紧急问题需实时沟通，可添加TG 客服{' '}
      {settings.supportChatUrl ? (
        <a href={settings.supportChatUrl} target="_blank" rel="noopener noreferrer">
          {handle}
        </a>
      ) : (
        handle
      )}{' '}
      或通过{' '}
      <button type="button" disabled={joining} onClick={() => void joinOfficialGroup()}>
        {t('officialGroupChat')}
      </button>{' '}
      进行反馈
    </p>
  )
}
