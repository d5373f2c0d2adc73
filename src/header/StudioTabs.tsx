import { useLocation } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { moveFocusByArrow } from '#/ui/controls/moveFocusByArrow'
import styles from './StudioTabs.module.css'

type StudioTab = 'creation' | 'works-wall'

const TABS: { key: StudioTab; title: string }[] = [
  { key: 'creation', title: '创作空间' },
  { key: 'works-wall', title: '作品墙' },
]

export const getStudioTabFromPath = (path = ''): StudioTab =>
  path.split('/').filter(Boolean).pop() === 'works-wall' ? 'works-wall' : 'creation'

/** The way between the creation home and the works wall where the tab bar has no room for both. */
export function StudioTabs({ locale }: { locale: string }) {
  const { pathname } = useLocation()
  const { pendingHref, startNav } = useNavigationTransition()
  const hrefOf = (tab: StudioTab) => localePath(locale, `/${tab}`)
  // The mark moves with the press, not with the screen.
  const pressed = TABS.find(({ key }) => hrefOf(key) === pendingHref)?.key
  const active = pressed ?? getStudioTabFromPath(pathname)
  return (
    <nav className={styles.tabs} onKeyDown={moveFocusByArrow}>
      {TABS.map(({ key, title }) => (
        <button
          key={key}
          type="button"
          className={styles.tab}
          aria-current={key === active ? 'page' : undefined}
          onClick={() => startNav(hrefOf(key))}
        >
          {title}
        </button>
      ))}
    </nav>
  )
}
