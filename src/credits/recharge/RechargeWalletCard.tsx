import { localePath, wordSpace } from '#/core/language/locale'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useTexts } from '#/core/language/texts'
import { useDisplayCreditsBalance } from '#/data/credits/useDisplayCreditsBalance'
import { AppNavLink } from '#/navigation/AppNavLink'
import look from './rechargeLook.module.css'
import styles from './RechargeWalletCard.module.css'

/** The coins there are, and where they came from and went. */
export function RechargeWalletCard({ locale }: { locale: string }) {
  const t = useTexts('rechargePage', locale)
  const restored = useAuthHydration()
  const balance = useDisplayCreditsBalance()
  return (
    <section className={`${look.card} ${styles.wallet}`}>
      <img src="/images/recharge-wallet-coin.svg" alt="" width={24} height={24} />
      <p className={styles.balance}>
        {t('myWallet')}
        {wordSpace(locale)}
        <strong>{restored ? balance : ''}</strong> {t('points')}
      </p>
      <AppNavLink href={localePath(locale, '/credits/history')} className={styles.link}>
        {t('viewWallet')}
      </AppNavLink>
    </section>
  )
}
