import { ScreenState } from '#/ui/states/ScreenState'
import type { CommunityPaneProps } from '../communityTabs'

export default function CommunityCreatorTab({ locale }: CommunityPaneProps) {
  return <ScreenState is="empty" locale={locale} />
}
