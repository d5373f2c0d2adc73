import { localePath } from '#/core/language/locale'

/** The feedback page, with the screen that leads there. */
export const buildFeedbackPagePath = (
  locale: string,
  source: 'personal' | 'settings' | 'recharge',
) => localePath(locale, `/personal/settings/feedback?from=${source}`)
