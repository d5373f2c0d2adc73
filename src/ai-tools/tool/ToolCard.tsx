import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { pickAiToolListCover } from '#/data/ai-tools/toolReaders'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { resolveToolText } from '../form/toolText'
import styles from './ToolCard.module.css'

const FOLDER = '/images/ai-tool-covers'

/** Drawn for these tools; the others show a result. */
const covers = new Map([
  ['text_to_image', `${FOLDER}/text-to-image.webp`],
  ['text_to_video', `${FOLDER}/text-to-video.webp`],
  ['video-pose-transfer-video', `${FOLDER}/video-pose-transfer-video.webp`],
])

/** What a tool without a banner is and does. */
export function ToolCard({ tool }: { tool: AiTool }) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const { name = '' } = tool
  const cover = covers.get(name) ?? pickAiToolListCover(tool, false)
  return (
    <section className={styles.card}>
      <div className={styles.strip}>
        {cover && <LazyMedia src={cover} loadingHeight={0} className={styles.cover} />}
        <span className={styles.badge}>{tool.toolType || t('titleFallback')}</span>
      </div>
      <div className={styles.words}>
        <h2 className={styles.title}>{resolveToolText(tool.displayName, locale, name)}</h2>
        <p className={styles.description}>
          {resolveToolText(tool.description, locale, t('dynamicConfigHint'))}
        </p>
      </div>
    </section>
  )
}
