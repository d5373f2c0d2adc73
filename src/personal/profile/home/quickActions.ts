/*
 * Builds the shortcuts of the personal page, with labels and addresses for the given locale. It
 * uses no hooks, so it takes the locale as an argument and can be called outside a component.
 * Nothing is filtered here: callers decide by key and requireAuth what to show and what a press
 * does.
 */
import { localePath } from '#/core/language/locale'
import { createTexts } from '#/core/language/texts'
import { buildFeedbackPagePath } from '#/navigation/paths/feedbackPath'

export interface PersonalQuickAction {
  /**
   * Callers branch on these keys: share can be left out, notifications carries the unread badge,
   * and both are handled apart for guests, as settings is.
   */
  key: 'recharge' | 'tasks' | 'share' | 'feedback' | 'notifications' | 'settings'
  iconSrc: string
  label: string
  href: string
  /** Of no use to guests. */
  requireAuth: boolean
}

export function buildPersonalHomeQuickActions(locale: string): PersonalQuickAction[] {
  const t = createTexts(locale, 'personal')
  const path = (below: string) => localePath(locale, below)
  // The order here is the order on screen. Without share, five of the six entries remain, and the
  // row has a class of its own for that.
  return [
    {
      key: 'recharge',
      iconSrc: '/svg/personal-recharge.svg',
      label: t('home.recharge'),
      href: path('/recharge'),
      requireAuth: false,
    },
    {
      key: 'tasks',
      iconSrc: '/svg/personal-tasks.svg',
      label: t('home.quickTasks'),
      href: path('/creation/tasks'),
      requireAuth: true,
    },
    {
      key: 'share',
      iconSrc: '/svg/personal-share.svg',
      label: t('home.quickShare'),
      href: path('/personal/share'),
      requireAuth: true,
    },
    {
      key: 'feedback',
      iconSrc: '/svg/personal-feedback.svg',
      label: t('home.feedback'),
      href: buildFeedbackPagePath(locale, 'personal'),
      requireAuth: false,
    },
    {
      key: 'notifications',
      iconSrc: '/svg/notice.svg',
      label: t('notifications'),
      href: path('/notifications'),
      requireAuth: true,
    },
    {
      key: 'settings',
      iconSrc: '/svg/personal-settings.svg',
      label: t('settings'),
      href: path('/personal/settings'),
      requireAuth: true,
    },
  ]
}
