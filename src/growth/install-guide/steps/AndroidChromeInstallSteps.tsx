/*
 * Draws the steps for installing from Chrome on Android: the menu button beside the address, the
 * entry in the menu, then the dialog that confirms. The translated texts and the host name come in
 * as props, and InstallStepsPanel puts a number before each step.
 */
import { EllipsisVertical, Smartphone } from 'lucide-react'
import { InstallStepsPanel, type InstallStepsProps } from './InstallStepsPanel'
import { AddressBar, AppRow, BouncingPointer, MockUp } from './MockUp'
import android from './AndroidChromeInstallSteps.module.css'
import styles from './MockUp.module.css'

export function AndroidChromeInstallSteps({ currentDomain, catalog }: InstallStepsProps) {
  // `install` and `cancel` lie beside the platform's own texts, since other platforms' drawings
  // use them too.
  const { android: texts, install, cancel } = catalog.pwa_install
  // Each step is a pair of text and drawing. The panel numbers them by position and uses the text
  // as React key, so no two steps may share a text. Bookmarks and Settings stay English in each
  // locale; they are faint surroundings for the one tinted row that matters.
  return (
    <InstallStepsPanel
      title={texts.title}
      steps={[
        [
          texts.step1,
          <AddressBar look="dark" host={currentDomain}>
            <EllipsisVertical size={20} />
          </AddressBar>,
        ],
        [
          texts.step2,
          <MockUp look="dark" width={240} className={android.menu}>
            <p className={`${styles.row} ${styles.faint}`}>
              <span>☆</span>Bookmarks
            </p>
            <p className={`${styles.row} ${styles.tinted}`}>
              <Smartphone size={18} />
              {texts.install_app}
              <BouncingPointer className={styles.atEnd} />
            </p>
            <p className={`${styles.row} ${styles.faint}`}>
              <span>⚙</span>Settings
            </p>
          </MockUp>,
        ],
        [
          texts.step3,
          <MockUp look="dark" className={android.page}>
            <div className={android.sheet}>
              <p className={styles.heading}>{texts.install_app}</p>
              <AppRow name="MIVOAI" host={currentDomain} />
              <div className={styles.buttons}>
                <span className={styles.button}>{cancel}</span>
                <span className={`${styles.button} ${styles.filled} ${styles.outlined}`}>
                  {install}
                </span>
              </div>
            </div>
          </MockUp>,
        ],
      ]}
    />
  )
}
