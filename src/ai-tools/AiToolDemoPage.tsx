/*
 * Answers with a fixed "404 Not Found" line and nothing else.
 */
import styles from './AiToolDemoPage.module.css'

export default function AiToolDemoPage() {
  return <p className={styles.page}>404 Not Found</p>
}
