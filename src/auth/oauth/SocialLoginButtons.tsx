/*
 * Shows the Google and X sign-in buttons under a divider. Both call the one `signIn` from
 * `useSocialSignIn` and share its `busy` flag, so a sign-in begun with either of them disables
 * both. The badge under Google takes its wording from the translations and its amount from
 * `useVerificationAward`.
 */
import { useTexts } from '#/core/language/texts'
import type { OAuthProvider } from '#/data/auth/authApi'
import { useVerificationAward } from '#/data/auth/useVerificationAward'
import { useSocialSignIn, type SocialSignInOptions } from './useSocialSignIn'
import { RewardText } from '#/auth/form/RewardText'
import styles from './SocialLoginButtons.module.css'

/** The foot of the sign-in and registration forms. */
export function SocialLoginButtons(props: SocialSignInOptions) {
  const t = useTexts('login', props.locale)
  const { busy, signIn } = useSocialSignIn(props)
  const { amount } = useVerificationAward(true)
  // One translation holds two texts: what stands before the line break goes into the `via` span,
  // what follows becomes the title. Without a line break `title` is undefined, and the badge falls
  // back to `googleLoginRewardTitle`.
  const [via, title] = t('googleRegisterReward').split('\n')
  // An amount that is missing or 0 is shown as "-".
  const amountWithUnit = amount ? t('googleLoginRewardAmount', { amount }) : '-'

  // The icon has an empty `alt`, so `aria-label` alone gives the button its name.
  const button = (provider: OAuthProvider, label: string, icon: string, size: number) => (
    <button
      type="button"
      className={styles.button}
      aria-label={label}
      disabled={busy}
      onClick={() => void signIn(provider)}
    >
      <img src={icon} alt="" width={size} height={size} />
    </button>
  )
  return (
    <div>
      <div className={styles.divider}>{t('socialLoginDivider')}</div>
      <div className={styles.row}>
        <div className={styles.column}>
          {button('google', t('google'), '/images/auth/google.svg', 36)}
          <img
            className={styles.coins}
            src="/images/coins-pile.webp"
            alt={t('googleRewardCoinsAlt')}
            aria-hidden="true"
          />
          <span className={styles.caption}>{t('google')}</span>
          <p className={styles.badge}>
            {via && <span className={styles.via}>{via}</span>}
            <RewardText
              title={title?.trim() || t('googleLoginRewardTitle')}
              amount={amount || '-'}
              amountWithUnit={amountWithUnit}
            />
          </p>
        </div>
        <div className={styles.column}>
          {button('twitter', t('twitterX'), '/images/auth/x.svg', 32)}
          <span className={styles.caption}>{t('twitterX')}</span>
        </div>
      </div>
    </div>
  )
}
