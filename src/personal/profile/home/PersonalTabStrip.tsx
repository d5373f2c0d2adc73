/*
 * Offers the three personal tabs as a sliding bar with translated labels. The parent owns the
 * active tab: a choice is only reported through onChoose, and the bar moves once active comes back
 * changed.
 */
import { useTexts } from '#/core/language/texts'
import type { PersonalTab } from '#/navigation/paths/profilePaths'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'

interface Props {
  active: PersonalTab
  onChoose: (tab: PersonalTab) => void
}

export function PersonalTabStrip({ active, onChoose }: Props) {
  const t = useTexts('personal.home')
  const tabs: { id: PersonalTab; label: string }[] = [
    { id: 'works', label: t('tabCreations') },
    { id: 'favorites', label: t('tabFavorites') },
    { id: 'history', label: t('tabHistory') },
  ]
  return (
    <SlidingTabBar
      tabs={tabs}
      activeKey={active}
      onChange={(tab) => onChoose(tab as PersonalTab)}
    />
  )
}
