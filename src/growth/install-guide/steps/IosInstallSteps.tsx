/*
 * Draws the steps for adding the app to an iOS home screen: the Share button in Safari's toolbar,
 * the entry in the share sheet, then the confirmation. The drawings are hidden from screen readers
 * by MockUp, so each step's text has to make sense without them.
 */
import { Share } from 'lucide-react'
import { InstallStepsPanel, type InstallStepsProps } from './InstallStepsPanel'
import { AppRow, MockUp, Pinged } from './MockUp'
import ios from './IosInstallSteps.module.css'
import styles from './MockUp.module.css'

export function IosInstallSteps({ currentDomain, catalog }: InstallStepsProps) {
  // The platform's texts are renamed to `texts`, while the two button labels come from the level
  // above.
  const { ios: texts, install, cancel } = catalog.pwa_install
  // The ring, the tint and the outline mark what to press in each step; the other entries are
  // there for recognition and keep their fixed English words. The last drawing passes its own
  // `icon`, and anything other than AppRow's default `AI` gets the wide icon style.
  return (
    <InstallStepsPanel
      title={texts.title}
      steps={[
        [
          texts.step1,
          <MockUp look="light" width={384}>
            <p className={ios.caption}>Safari</p>
            <div className={ios.toolbar}>
              <span>&lt;</span>
              <span>&gt;</span>
              <Pinged>
                <Share size={20} />
              </Pinged>
              <span>📖</span>
              <span>❐</span>
            </div>
          </MockUp>,
        ],
        [
          texts.step2,
          <MockUp look="light" width={384} className={ios.sheet}>
            <p className={styles.row}>
              <span>📄</span>Copy Link
            </p>
            <p className={`${styles.row} ${styles.tinted}`}>
              <span className={ios.plus}>+</span>
              {texts.add_to_home}
              <span className={`${ios.ring} ${styles.atEnd} ${styles.pulsing}`} />
            </p>
            <p className={styles.row}>
              <span>🔖</span>Add Bookmark
            </p>
          </MockUp>,
        ],
        [
          texts.step3,
          <MockUp look="dark" width={320}>
            <div className={ios.top}>
              <span>{cancel}</span>
              <b>{texts.add_to_home_short}</b>
              <span className={`${ios.confirm} ${styles.outlined}`}>{install}</span>
            </div>
            <AppRow icon="MIVOAI" name="MIVOAI" host={currentDomain} />
          </MockUp>,
        ],
      ]}
    />
  )
}
