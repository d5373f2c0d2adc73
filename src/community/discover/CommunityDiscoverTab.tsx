import { ScreenState } from '#/ui/states/ScreenState'
import type { CommunityPaneProps, CommunityPrimaryTab } from '../communityTabs'

interface Props extends CommunityPaneProps {
  onTabChange: (tab: CommunityPrimaryTab) => void
}

export default function CommunityDiscoverTab({ locale }: Props) {
  return <ScreenState is="empty" locale={locale} />
}
