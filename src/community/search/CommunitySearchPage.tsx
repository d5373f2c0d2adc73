import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { SearchHeader } from '../SearchHeader'
import { CommunitySearch } from './CommunitySearch'
import styles from './CommunitySearchPage.module.css'

/** Finds posts by words, and shows what people may like until there are any. */
export default function CommunitySearchPage() {
  const locale = useLocale()
  const t = useTexts('community.searchPage')
  return (
    <div className={styles.page}>
      <h1 className="visually-hidden">{t('submit')}</h1>
      <BrowserOnly fallback={<CommunitySearchPageSkeleton locale={locale} />}>
        <CommunitySearch locale={locale} />
      </BrowserOnly>
    </div>
  )
}

/** Stands there until the words in the address are known. */
const CommunitySearchPageSkeleton = ({ locale }: { locale: string }) => (
  <>
    <SearchHeader locale={locale}>
      <div className={styles.pill} />
    </SearchHeader>
    <div aria-hidden className={styles.tiles}>
      {Array.from({ length: 6 }, (_, place) => (
        <div key={place} className={styles.tile} />
      ))}
    </div>
  </>
)
