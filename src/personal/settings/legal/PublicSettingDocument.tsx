/*
 * Loads one text by its key and draws it as Markdown below a header. The answer is first narrowed
 * to either a non-empty string or a failure, and useAnswer hands it back as data with a loading
 * flag and a way to ask again. From these the body becomes the article, the loading state or an
 * error with a retry.
 */
import { failure, type ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { getPublicSetting } from '#/data/settings/publicSettings'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { toast } from '#/ui/feedback'
import { ScreenState } from '#/ui/states/ScreenState'
import { renderMarkdownBlocks } from './renderMarkdown'
import styles from './PublicSettingDocument.module.css'

interface Props {
  locale: string
  title: string
  settingKey: string
}

/** A text that the backend holds for everybody. */
export function PublicSettingDocument({ locale, title, settingKey }: Props) {
  const t = useTexts('components.common', locale)
  const load = async (): Promise<ApiResponse<string>> => {
    const answer = await getPublicSetting(settingKey)
    const text = answer.data?.value
    // A successful answer with an empty or non-text value falls through to the failure below,
    // because a blank article would tell the reader nothing.
    if (answer.success && typeof text === 'string' && text) return { ...answer, data: text }
    toast.error(answer.error?.message || t('operationFailed'))
    // The toast has already carried the backend's message, so the failure needs none.
    return failure(0, '')
  }
  const { data, loading, reload } = useAnswer(load, `${locale} ${settingKey}`)

  const content = () => {
    // Data is asked for before loading: as long as there is a text it stays on view, even while
    // loading is true.
    if (data) {
      // Some texts are stored with their line breaks written out.
      const text = data.replace(/\\n/g, '\n')
      return <article className={styles.document}>{renderMarkdownBlocks(text)}</article>
    }
    if (loading) return <ScreenState is="loading" locale={locale} text={t('loading')} />
    return <ScreenState is="error" locale={locale} text={t('operationFailed')} onRetry={reload} />
  }
  return (
    <div className={styles.page}>
      <MobilePageHeader locale={locale} title={title} />
      <div className={`${styles.scroller} overflow-y-auto`}>{content()}</div>
    </div>
  )
}
