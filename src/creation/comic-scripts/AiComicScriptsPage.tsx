/*
 * Draws a fixed notice in Chinese with a single button; it loads nothing and reads no id from the
 * address.
 */
import { useLocale } from '#/core/language/locale'
import { homePath } from '#/navigation/paths/appPaths'
import { useStepBack } from '#/navigation/history/useStepBack'
import { KvButton } from '#/ui/controls/KvButton'
import styles from './AiComicScriptsPage.module.css'

/** Stands in for the comic scripts while they are being rebuilt. */
export default function AiComicScriptsPage() {
  // The home path carries the current language, although the notice itself is not translated.
  const leave = useStepBack(homePath(useLocale()))
  return (
    <div className={styles.page} lang="zh-Hans">
      <h1 className={styles.title}>AI剧本正在升级中！</h1>
      <p className={styles.text}>
        为了给您带来更好的体验，我们正在对AI剧本模块进行升级，请耐心等待新版本上线～
      </p>
      <KvButton look="primary" className={styles.leave} onClick={leave}>
        去体验其他功能
      </KvButton>
    </div>
  )
}
