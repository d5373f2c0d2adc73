import { useLocation, useNavigate } from 'react-router'
import { isValidLocale, languageTag, localePath, type Locale } from '#/core/language/locale'
import { useInBrowser } from '#/ui/BrowserOnly'
import styles from './NotFoundPage.module.css'

/** Here and not in the catalogs: the page must stand when hardly anything else does. */
const TEXTS: Record<Locale, [title: string, description: string, back: string]> = {
  en: [
    'Page Not Found',
    'The page you are looking for may have been removed, is temporarily unavailable, or the URL is incorrect.',
    'Go Back',
  ],
  'zh-hans': ['页面未找到', '你访问的页面可能已被删除、暂时不可用，或链接地址有误。', '返回'],
  'zh-hant': ['頁面未找到', '你訪問的頁面可能已被刪除、暫時不可用，或連結地址有誤。', '返回'],
  jp: [
    'ページが見つかりません',
    'アクセスしたページは削除されたか、一時的に利用できないか、URL が間違っている可能性があります。',
    '戻る',
  ],
  hi: [
    'पेज नहीं मिला',
    'जिस पेज को आप देखना चाहते हैं वह हटाया जा चुका है, अस्थायी रूप से उपलब्ध नहीं है, या URL गलत है।',
    'वापस जाएं',
  ],
  'pt-br': [
    'Página não encontrada',
    'A página que você procura pode ter sido removida, estar temporariamente indisponível ou o link estar incorreto.',
    'Voltar',
  ],
  'pt-pt': [
    'Página não encontrada',
    'A página que procura pode ter sido removida, estar temporariamente indisponível ou o endereço estar incorreto.',
    'Voltar',
  ],
}

export function NotFoundPage() {
  const navigate = useNavigate()
  const { pathname } = useLocation()
  // One document serves every unknown address, so it is drawn in English first.
  const segment = useInBrowser() ? pathname.split('/').find(Boolean) : undefined
  const locale = isValidLocale(segment) ? segment : 'en'
  const [title, description, back] = TEXTS[locale]

  const goBack = () => {
    if (window.history.length > 1) void navigate(-1)
    // In place of this page: a step back onto it would find a button that leads nowhere.
    else void navigate(localePath(locale, ''), { replace: true })
  }

  return (
    <main className={styles.page} lang={languageTag(locale)}>
      <p className={styles.code} aria-hidden>
        404
      </p>
      <h1 className={styles.title}>{title}</h1>
      <p className={styles.description}>{description}</p>
      <button className={styles.back} onClick={goBack}>
        {back}
      </button>
    </main>
  )
}
