import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { getOrvaneTranslations } from '#/core/language/translations'

/** Most catalogs lack these texts altogether: there the page speaks English. */
export function useProfileEditTexts() {
  const locale = useLocale()
  const isTranslated = Boolean(getOrvaneTranslations(locale).personal.profileEdit)
  return useTexts('personal.profileEdit', isTranslated ? locale : 'en')
}
