/*
 * Lets people upload a picture, choose a style and send both off for generation. Styles come from
 * two lists, the recommended ones and the dialog's; the page keeps only the chosen id and finds
 * the style in them on each render. The preview, the lengths on offer and the price all follow
 * from that style. Picture, style and length meet in `generate`, which hands them to `submit`.
 */
import { useMemo, useState } from 'react'
import { AiGenerateButtonBar } from '#/ai-tools/AiGenerateButtonBar'
import { AiMediaInputField } from '#/ai-tools/AiMediaInputField'
import { usageTips } from '#/ai-tools/usageTips'
import { UsageTipsPanel } from '#/ai-tools/UsageTipsPanel'
import { useSubmitGeneration } from '#/ai-tools/useSubmitGeneration'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useLocale } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { currentUserId } from '#/core/session/currentUser'
import { computeToolCost, isToolCostHighlighted } from '#/data/ai-tools/toolCost'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { DurationOptions } from './DurationOptions'
import { OneStopBanner } from './OneStopBanner'
import { OneStopHeader } from './OneStopHeader'
import { OneStopStyleStrip } from './OneStopStyleStrip'
import { toStyleItem } from './styleItem'
import { StylePreview } from './StylePreview'
import { useRecommendedStyles } from './useRecommendedStyles'
import { useStyleDuration } from './useStyleDuration'
import { useStylePicker } from './useStylePicker'
import styles from './OneStopToolPage.module.css'

/**
 * The dynamic import keeps the dialog's code apart, so the page can be drawn without it.
 */
const OneStopStylePickerModal = lazyLayer(() => import('./OneStopStylePickerModal'))

/** The shape of the preview beside it; the least height is for browsers without `aspect-ratio`. */
const photoBox = {
  height: 'auto',
  minHeight: 116,
  maxHeight: 'var(--box-height)',
  border: '1px solid rgba(255, 255, 255, 0.1)',
  borderRadius: 16,
  aspectRatio: '1',
}

/** One picture, one style: a generation that needs nothing else. */
export default function OneStopToolPage() {
  const locale = useLocale()
  const t = useTexts('creation.oneStopTools')
  const coins = useTexts('creation.aiTool')('pointsUnit')
  useSignInPrompt()

  const recommended = useRecommendedStyles()
  // Held here and not in the dialog: a style picked there is looked up in this list on every later
  // render, also once the dialog is closed.
  const picker = useStylePicker()
  const [isPickerOpen, setPickerOpen] = useState(false)
  const strip = useMemo(
    () => recommended.styles.map((tool) => toStyleItem(tool, locale, coins)),
    [recommended.styles, locale, coins],
  )

  // An id instead of the tool itself, so that a list loaded anew also brings the chosen style's
  // current data.
  const [selectedId, select] = useState<string>()
  // A style that is in both lists is taken from the recommended ones, which come first. The tools
  // carry their ids as the backend sent them, while `selectedId` comes from `toStyleItem`, hence
  // the normalising before the comparison.
  const style = [...recommended.styles, ...picker.list.items].find(
    ({ id }) => normalizeIdText(id) === selectedId,
  )
  // A choice goes with the list that it was made from.
  if (selectedId && !style) select(undefined)
  // `field` is empty for a style without lengths, and the card for them is then left out.
  const { field, duration, setDuration } = useStyleDuration(style)

  // Does not depend on the style, so the picture stays when another style is chosen.
  const [pictures, setPictures] = useState<MediaUploadItem[]>([])
  // Only the first upload counts. As long as this is empty, the button stays disabled.
  const picture = formatUrl(pictures[0]?.fileURL)
  const [publishToGallery, setPublishToGallery] = useState(true)
  const signedIn = useSignInGate()
  const { submitting, isUnsure, submit } = useSubmitGeneration()
  // A missing style ends this before the sign-in gate is called. If the gate says no, nothing is
  // sent, and picture and choice stay as they are.
  const generate = () => {
    if (!style?.id || !signedIn()) return
    // Only `undefined` and the empty string count as no length. Spreading `false` adds nothing, so
    // `duration` is then absent from the parameters instead of being sent empty.
    const withDuration = duration !== undefined && duration !== ''
    // A style is itself a tool, so one id serves as both template and tool. The user is read at
    // this point, after the gate, and not when the page is drawn.
    void submit({
      generationParameters: { source_path: picture, ...(withDuration && { duration }) },
      publishToGallery,
      templateID: style.id,
      toolID: style.id,
      userID: currentUserId(),
    })
  }

  // With the prices `{ 5: 10, 10: '25' }` and `costPoints` 4, a length of 10 costs 25 coins; a
  // style without prices by length costs its 4. Without a style the bar gets no price and shows 0.
  return (
    <div className={styles.page}>
      <OneStopHeader />
      <div className={`${styles.content} overflow-y-auto`}>
        <OneStopBanner />
        <section className={styles.card}>
          <div className={styles.columns}>
            <div>
              <h2 className={styles.label}>{t('uploadLabel')}</h2>
              <AiMediaInputField
                source="one-stop-tool"
                toolId={recommended.styles[0]?.id}
                value={pictures}
                onChange={setPictures}
                pickerCardStyle={photoBox}
                showExpandButton={false}
              />
            </div>
            <div>
              <h2 className={styles.label}>{t('previewLabel')}</h2>
              <StylePreview
                item={style && toStyleItem(style, locale, coins)}
                empty={t('previewPlaceholder')}
              />
            </div>
          </div>
          <OneStopStyleStrip
            title={t('selectStyle')}
            expandMoreLabel={t('expandMore')}
            items={strip}
            selectedId={selectedId}
            onSelect={select}
            onExpandMore={() => setPickerOpen(true)}
            loading={recommended.loading}
          />
        </section>
        {field && (
          <section className={styles.card}>
            <DurationOptions
              field={field}
              locale={locale}
              value={duration}
              onChange={setDuration}
            />
          </section>
        )}
        <UsageTipsPanel {...usageTips(locale)} />
      </div>
      <div className={styles.foot}>
        <AiGenerateButtonBar
          onClick={generate}
          loading={submitting}
          loadingText={t('submitting')}
          mayBePaid={isUnsure}
          disabled={submitting || !picture || !style}
          pointsCost={style && computeToolCost(style.metadata, { duration }, style.costPoints)}
          costHighlight={style && isToolCostHighlighted(style.metadata, { duration })}
          syncToWorksWall={publishToGallery}
          onSyncToWorksWallChange={setPublishToGallery}
        />
      </div>
      <WhenFirst wanted={isPickerOpen} onClose={() => setPickerOpen(false)}>
        {isPickerOpen && (
          <OneStopStylePickerModal
            picker={picker}
            onPick={(id) => {
              // The id is in the dialog's list, which the page searches too, so the next render
              // finds the style. React applies both changes together.
              select(id)
              setPickerOpen(false)
            }}
            onClose={() => setPickerOpen(false)}
          />
        )}
      </WhenFirst>
    </div>
  )
}
