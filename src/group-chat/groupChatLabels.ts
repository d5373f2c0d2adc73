import { getOrvaneTranslations } from '#/core/language/translations'
import { groupChatLabelTables } from './groupChatLabelTables'

const inCatalog = (locale: string) =>
  getOrvaneTranslations(locale).personal.notificationList.groupChat

/** The texts of the group chat screens, English wherever a language lacks one. */
export const getGroupChatLabels = (locale: string) => ({
  ...inCatalog('en')!,
  ...(groupChatLabelTables[locale] ?? groupChatLabelTables.en),
  ...inCatalog(locale),
})
export type GroupChatLabels = ReturnType<typeof getGroupChatLabels>
