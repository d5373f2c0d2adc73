import type { Locale } from '#/core/language/locale'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import { formatText } from '#/core/language/texts'
import { getOrvaneTranslations } from '#/core/language/translations'
import type { SessionUser } from '#/core/session/useUserStore'
import { confirm } from '#/ui/feedback'

const questions: Record<Locale, string> = {
  en: 'Sign in as {name}?',
  'zh-hans': '以 {name} 的身份登录？',
  'zh-hant': '以 {name} 的身分登入？',
  jp: '{name} としてログインしますか？',
  hi: '{name} के रूप में साइन इन करें?',
  'pt-br': 'Entrar como {name}?',
  'pt-pt': 'Iniciar sessão como {name}?',
}

/**
 * Before a sign-in that did not come the way it was started: a foreign page may have sent it, to have
 * somebody work in its account. The username is the name that nobody else can take.
 */
export const askForAccount = (locale: string) => (user: SessionUser) => {
  const { login, personal } = getOrvaneTranslations(locale)
  return confirm({
    title: formatText(pickLocalizedText(questions, locale, ['en']), {
      name: user.username || user.nickname || '',
    }),
    okText: login.loginSubmit,
    cancelText: personal.accountDeletion.cancel,
  })
}
