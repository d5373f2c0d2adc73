/*
 * Draws the steps for installing from Chrome on a desktop: the install icon beside the address,
 * then the dialog with its buttons. This guide is also the one shown where no platform is
 * recognised.
 */
import { MonitorDown } from 'lucide-react'
import { InstallStepsPanel, type InstallStepsProps } from './InstallStepsPanel'
import { AddressBar, AppRow, BouncingPointer, MockUp } from './MockUp'
import styles from './MockUp.module.css'

export function WindowsChromeInstallSteps({ currentDomain, catalog }: InstallStepsProps) {
  const { windows_chrome: texts, install, cancel } = catalog.pwa_install
  // The host name serves as both name and address in the dialog, so its two lines read the same.
  // The pointer sits inside the Install button, so that it can be placed on that button's corner.
  return (
    <InstallStepsPanel
      title={texts.title}
      steps={[
        [
          texts.step1,
          <AddressBar look="dark" host={currentDomain}>
            <MonitorDown size={20} />
          </AddressBar>,
        ],
        [
          texts.step2,
          <MockUp look="light" width={384}>
            <p className={styles.heading}>{texts.dialog_title}</p>
            <AppRow name={currentDomain} host={currentDomain} />
            <div className={styles.buttons}>
              <span className={styles.button}>{cancel}</span>
              <span className={`${styles.button} ${styles.filled}`}>
                {install}
                <BouncingPointer className={styles.onCorner} />
              </span>
            </div>
          </MockUp>,
        ],
      ]}
    />
  )
}
