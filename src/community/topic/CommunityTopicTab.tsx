import { ScreenState } from '#/ui/states/ScreenState'
import type { CommunityPaneProps } from '../communityTabs'

export default function CommunityTopicTab({ locale }: CommunityPaneProps) {
  return <ScreenState is="empty" locale={locale} />
}
