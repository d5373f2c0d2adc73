import { useLocale } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'

/** Catalogs without these texts take the English ones together, so that no row mixes languages. */
export const useFeedbackLabels = () =>
  getOrvaneTranslations(useLocale()).personal.feedbackPage ??
  getOrvaneTranslations('en').personal.feedbackPage!
