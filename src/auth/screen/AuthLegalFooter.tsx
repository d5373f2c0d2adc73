import { localePath, wordSpace } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { PageLink } from '#/navigation/PageLink'
import { authLegalTextClass } from './authScreen'
import styles from './AuthLegalFooter.module.css'

interface Props {
  locale: string
  prefix: string
  termsLabel: string
  privacyLabel: string
  andLabel: string
  /** Called before the document opens. */
  onLinkClick?: () => void
}

export function AuthLegalFooter({
  locale,
  prefix,
  termsLabel,
  privacyLabel,
  andLabel,
  onLinkClick,
}: Props) {
  const link = (document: string, label: string) => (
    <PageLink
      className={styles.link}
      to={localePath(locale, `/personal/settings/${document}`)}
      onClick={onLinkClick}
    >
      {label}
    </PageLink>
  )
  const space = wordSpace(locale)
  return (
    <p className={authLegalTextClass}>
      {prefix}
      {space}
      {link('terms', termsLabel)}
      {space}
      {andLabel}
      {space}
      {link('privacy', privacyLabel)}
    </p>
  )
}

type FilledProps = Pick<Props, 'locale' | 'onLinkClick'>

export function LoginLegalFooter(props: FilledProps) {
  const t = useTexts('login', props.locale)
  return (
    <AuthLegalFooter
      {...props}
      prefix={t('agreementShort')}
      termsLabel={t('legalTerms') || t('terms')}
      privacyLabel={t('legalPrivacy') || t('privacy')}
      andLabel={t('agreementAnd')}
    />
  )
}

export function RegisterLegalFooter(props: FilledProps) {
  const t = useTexts('login', props.locale)
  return (
    <AuthLegalFooter
      {...props}
      prefix={t('registerFooterPrefix')}
      termsLabel={t('legalTerms') || t('termsService')}
      privacyLabel={t('legalPrivacy') || t('privacyPolicy')}
      andLabel={t('registerFooterAnd')}
    />
  )
}
