/*
 * Draws the steps for installing from Edge on Windows: the icon beside the address, the dialog
 * with its list of features, then a closing tip.
 */
import { PanelRight } from 'lucide-react'
import { InstallStepsPanel, type InstallStepsProps } from './InstallStepsPanel'
import { AddressBar, AppRow, MockUp } from './MockUp'
import edge from './WindowsEdgeInstallSteps.module.css'
import styles from './MockUp.module.css'

export function WindowsEdgeInstallSteps({ currentDomain, catalog }: InstallStepsProps) {
  const { windows_edge: texts, install } = catalog.pwa_install
  // The host name fills both placeholders. It is passed as a function because `replace` gives `$`
  // a special meaning in a replacement string, but not in what a function returns. Only the first
  // occurrence of a placeholder is filled. The last step has a plain paragraph in place of a
  // MockUp, so screen readers do read the tip.
  return (
    <InstallStepsPanel
      title={texts.title}
      steps={[
        [
          texts.step1,
          <AddressBar look="light" host={currentDomain}>
            <PanelRight size={20} />
          </AddressBar>,
        ],
        [
          texts.step2,
          <MockUp look="light" width={448} className={styles.square}>
            <AppRow
              name={texts.install_app_name.replace('{appName}', () => currentDomain)}
              host={texts.publisher.replace('{publisherName}', () => currentDomain)}
            />
            <p>{texts.prompt_install}</p>
            <ul className={styles.list}>
              <li>{texts.feature1}</li>
              <li>{texts.feature2}</li>
              <li>{texts.feature3}</li>
            </ul>
            <div className={edge.footer}>
              <span className={`${styles.button} ${styles.filled}`}>{install}</span>
              <span className={styles.button}>Not Now</span>
            </div>
          </MockUp>,
        ],
        [texts.step3, <p className={edge.tip}>{texts.tip}</p>],
      ]}
    />
  )
}
