/*
 * Draws the steps for adding the app to the Dock from Safari on a Mac: the Share button, then the
 * dialog that confirms. Unlike the other platforms' guides, it needs just these two steps, and no
 * address bar is drawn.
 */
import { Monitor, Share } from 'lucide-react'
import { InstallStepsPanel, type InstallStepsProps } from './InstallStepsPanel'
import { MockUp, Pinged } from './MockUp'
import mac from './MacSafariInstallSteps.module.css'
import styles from './MockUp.module.css'

export function MacSafariInstallSteps({ currentDomain, catalog }: InstallStepsProps) {
  // The confirming button says `add_to_dock` here, where the others say `install`.
  const { mac_safari: texts, add_to_dock, cancel } = catalog.pwa_install
  // The app's row is written out instead of using AppRow, because the name takes a style from this
  // guide's own module. It still borrows the shared icon and name classes, so changes to those in
  // MockUp's styles show here too.
  return (
    <InstallStepsPanel
      title={texts.title}
      steps={[
        [
          texts.step1,
          <MockUp look="light" className={mac.toolbar}>
            <Pinged>
              <Share size={18} />
            </Pinged>
          </MockUp>,
        ],
        [
          texts.step2,
          <MockUp look="dark" width={384} className={styles.square}>
            <p className={mac.header}>
              <Monitor size={16} />
              {texts.dialog_title}
            </p>
            <div className={mac.app}>
              <span className={styles.icon}>AI</span>
              <span className={styles.names}>
                <span className={mac.name}>MIVOAI</span>
                <small className={styles.cut}>{currentDomain}</small>
              </span>
            </div>
            <p className={styles.small}>{texts.dialog_desc}</p>
            <div className={styles.buttons}>
              <span className={styles.button}>{cancel}</span>
              <span
                className={`${styles.button} ${styles.filled} ${styles.pulsing} ${mac.glowing}`}
              >
                {add_to_dock}
              </span>
            </div>
          </MockUp>,
        ],
      ]}
    />
  )
}
