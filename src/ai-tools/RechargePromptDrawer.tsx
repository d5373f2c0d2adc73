/*
 * Offers two ways out: cancelling only closes, recharging also moves on to the recharge page of
 * the current language. The drawer holds no state of its own, so the parent has to turn show off
 * when onClose is called.
 */
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { PromptDrawer } from '#/ui/layers/PromptDrawer'
import styles from './RechargePromptDrawer.module.css'

interface Props {
  show?: boolean
  onClose?: () => void
  /**
   * Takes the place of the translated title. Only null and undefined fall back to that one.
   */
  title?: string
}

/** Leads users who are short of coins to the page that sells them. */
export default function RechargePromptDrawer({ show = false, onClose, title }: Props) {
  const locale = useLocale()
  const t = useTexts('creation.rechargePromptDrawer')
  const navigate = useNavigate()
  const close = () => onClose?.()
  return (
    <PromptDrawer
      show={show}
      title={title ?? t('title')}
      closeLabel="Close recharge drawer"
      onClose={close}
    >
      <img src="/images/coins-pile.webp" alt="" width={77} height={53} className={styles.coins} />
      <div className={styles.buttons}>
        <KvButton onClick={close}>{t('cancel')}</KvButton>
        <KvButton
          look="primary"
          className={styles.recharge}
          onClick={() => {
            // The parent hears of the closing before the page changes.
            close()
            void navigate(localePath(locale, '/recharge'))
          }}
        >
          {t('recharge')}
        </KvButton>
      </div>
    </PromptDrawer>
  )
}
