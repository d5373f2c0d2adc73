/*
 * Shows how to install the web app, with one tab and one panel of steps for each platform. The
 * page itself renders a spinner until the browser is there; then the guide detects the platform
 * and opens its tab. From then on the chosen tab alone decides which panel is in view.
 */
import { useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { getTranslations } from '#/core/language/translations'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { SlidingTabBar } from '#/ui/controls/SlidingTabBar'
import { KvSpin } from '#/ui/states/KvSpin'
import { detectInstallPlatform, type InstallPlatform } from './detectInstallPlatform'
import { AndroidChromeInstallSteps } from './steps/AndroidChromeInstallSteps'
import { IosInstallSteps } from './steps/IosInstallSteps'
import { MacSafariInstallSteps } from './steps/MacSafariInstallSteps'
import { WindowsChromeInstallSteps } from './steps/WindowsChromeInstallSteps'
import { WindowsEdgeInstallSteps } from './steps/WindowsEdgeInstallSteps'
import styles from './PwaInstallPage.module.css'

/** In the order of the tabs. */
const panels = {
  windows_chrome: WindowsChromeInstallSteps,
  windows_edge: WindowsEdgeInstallSteps,
  mac_safari: MacSafariInstallSteps,
  ios: IosInstallSteps,
  android_chrome: AndroidChromeInstallSteps,
}
/**
 * String keys keep the order they are written in, so moving a line in `panels` moves its tab. The
 * cast is needed because `Object.keys` is typed as plain strings.
 */
const platforms = Object.keys(panels) as InstallPlatform[]

/** How the web app gets onto a desktop, into a Dock or onto a home screen. */
export default function PwaInstallPage() {
  const { loading } = getTranslations(useLocale()).pwa_install
  return (
    <div className={`${styles.page} overflow-y-auto`}>
      <BrowserOnly
        fallback={
          <div className={styles.detecting}>
            <KvSpin size={40} />
            {loading}
          </div>
        }
      >
        <InstallGuide />
      </BrowserOnly>
    </div>
  )
}

/**
 * Has to stay inside BrowserOnly, as it reads `navigator` and `window` while rendering.
 */
function InstallGuide() {
  const catalog = getTranslations(useLocale())
  const texts = catalog.pwa_install
  // The initializer runs on the first render only, so later renders don't undo the visitor's
  // choice. Where detection finds nothing, as on a Linux desktop, the Chrome tab opens.
  const [active, setActive] = useState(
    () =>
      detectInstallPlatform(navigator.userAgent, navigator.platform, navigator.maxTouchPoints) ??
      'windows_chrome',
  )
  // Capitalised because JSX would take a lowercase name for an HTML tag.
  const Panel = panels[active]
  return (
    <div className={styles.guide}>
      <h2 className={styles.title}>{texts.title}</h2>
      <div className={styles.tabs}>
        <SlidingTabBar
          tabs={platforms.map((id) => ({ id, label: texts.platform[id] }))}
          activeKey={active}
          onChange={(id) => setActive(id as InstallPlatform)}
          enableMouseDragScroll
          resetScrollToStartOnChange
          tabClassName={styles.tab}
        />
      </div>
      <div className={styles.panel}>
        <Panel currentDomain={window.location.hostname} catalog={catalog} />
      </div>
    </div>
  )
}
