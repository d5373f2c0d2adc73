import type { ReactNode } from 'react'
import { useStore } from 'zustand'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { CollapsibleSettingsSection } from './CollapsibleSettingsSection'
import type { ToolForm } from './createToolForm'
import { isDrawable, ToolField } from './ToolField'
import { ToolMediaSection } from './ToolMediaSection'
import { isMediaField } from './values/fieldRules'
import styles from './ToolFormSections.module.css'

interface Props {
  /** From `useToolForm`. */
  form: ToolForm
  toolId: string
  /** Another tool is on its way. */
  loading?: boolean
  /** Why there is nothing to fill in. */
  error?: string
}

const wideTypes = ['advanced_input', 'label_input', 'image_ratio', 'textarea']
const isWide = ({ type, mode }: AiToolField) => wideTypes.includes(type) || mode === 'image'

/** The form of a tool: its media, its settings and, folded, the advanced ones. */
export function ToolFormSections({ form, toolId, loading = false, error }: Props) {
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  const isBasicOpen = useStore(form, (data) => data.isBasicOpen)
  const isAdvancedOpen = useStore(form, (data) => data.isAdvancedOpen)
  const { fields } = form.getState()

  const media = fields.filter((field) => isMediaField(field) && !field.hidden)
  const mediaPosition = media[0]?.position || 'bottom'
  const mediaSection = !loading && media.length > 0 && (
    <ToolMediaSection form={form} fields={media} toolId={toolId} locale={locale} />
  )
  const drawn = fields.filter(isDrawable)
  const basic = drawn.filter(({ advancedSetting }) => advancedSetting !== true)
  const advanced = drawn.filter(({ advancedSetting }) => advancedSetting === true)
  const widgets = (list: typeof fields): ReactNode =>
    list.map((field) => (
      <div key={fields.indexOf(field)} className={isWide(field) ? styles.wide : undefined}>
        <ToolField form={form} field={field} locale={locale} />
      </div>
    ))

  return (
    <div className={styles.form}>
      {mediaPosition === 'top' && mediaSection}
      {!loading && basic.length > 0 && (
        <CollapsibleSettingsSection
          title={t('basicSettings')}
          expanded={isBasicOpen}
          onExpandedChange={(open) => form.setState({ isBasicOpen: open })}
          contentClassName={styles.fields}
        >
          {widgets(basic)}
        </CollapsibleSettingsSection>
      )}
      {mediaPosition === 'bottom' && mediaSection}
      {advanced.length > 0 && (
        <CollapsibleSettingsSection
          title={t('advancedSettings')}
          expanded={isAdvancedOpen}
          onExpandedChange={(open) => form.setState({ isAdvancedOpen: open })}
          contentClassName={styles.fields}
        >
          {loading || error ? (
            <p className={styles.note}>{loading ? t('loadingToolConfig') : error}</p>
          ) : (
            widgets(advanced)
          )}
        </CollapsibleSettingsSection>
      )}
    </div>
  )
}
