/*
 * Renders the page on which a drama's segments are previewed, edited and composed. The drama in
 * state holds the segments and the chosen one; a draft that is not null opens the settings, and
 * submitting it writes it into the drama and closes them. The composing phase decides whether the
 * strip or the completion panel is shown. From that panel a drawer opens, and its confirmation
 * leads to the publish entry or to a toast.
 */
import { Plus } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { whenIdle } from '#/core/whenIdle'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { confirm, toast } from '#/ui/feedback'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { addSegment, changeSegment, createDrama, removeSegment } from './drama'
import {
  createSegmentId,
  DEFAULT_SEGMENT_DRAFT,
  type DramaSegment,
  type SegmentDraft,
} from './dramaRecords'
import { ComposeCompletePanel } from './finish/ComposeCompletePanel'
import { SaveProjectDrawer } from './finish/SaveProjectDrawer'
import { SegmentPreviewPlayer } from './player/SegmentPreviewPlayer'
import { RECOMMENDED_PROJECT_NAMES } from './sampleRecords'
import { SegmentStrip } from './strip/SegmentStrip'
import { useComposing } from './useComposing'
import styles from './AiShortDramaCreatePage.module.css'

/**
 * Shared by the lazy layer and the idle preload. A module is evaluated once, so an import that has
 * already succeeded makes the later opening quick.
 */
const loadSettings = () => import('./SegmentSettings')
const SegmentSettings = lazyLayer(loadSettings)

/** Puts a short drama together from segments. All of it lives as long as the page. */
export default function AiShortDramaCreatePage() {
  const locale = useLocale()
  const t = useTexts('creation.aiShortDrama.create')
  const navigate = useNavigate()
  const publish = usePublishEntry(locale)
  // Also tells whether the page is still mounted: React sets it to null on unmount, which `leave`
  // checks after its question.
  const page = useRef<HTMLDivElement>(null)
  // Passed uncalled, so that React uses it for the first state only and does not build a drama on
  // each render.
  const [drama, setDrama] = useState(createDrama)
  /** What the settings panel works on, while it is open. */
  const [draft, setDraft] = useState<SegmentDraft | null>(null)
  // Opens the drawer when not null, and remembers which button did so, because `finish` has to
  // tell the two apart.
  const [finishing, setFinishing] = useState<'save' | 'publish' | null>(null)
  const { segments, activeId } = drama
  // Looked up on each render and not stored, so an edited segment shows at once. It is null when
  // no segment is chosen.
  const shown = segments.find(({ id }) => id === activeId) ?? null
  const { phase, compose, edit } = useComposing(segments)

  // Everybody comes to change a segment: its settings open without a wait.
  useEffect(() => whenIdle(() => void loadSettings().catch(() => {}), 4000, 2000), [])

  // The copy has no id, which makes `submit` add a segment.
  const openNew = () => setDraft({ ...DEFAULT_SEGMENT_DRAFT })
  // The id goes in after the spread, so that `submit` changes this segment. One that came without
  // a draft starts from the defaults.
  const openShown = ({ id, draft }: DramaSegment) =>
    setDraft({ ...(draft ?? DEFAULT_SEGMENT_DRAFT), id })
  const submit = (draft: SegmentDraft) => {
    // Made outside the state updater: React may run an updater twice in strict mode, and every
    // call of `createSegmentId` counts up.
    const id = draft.id || createSegmentId()
    const apply = draft.id ? changeSegment : addSegment
    setDrama((current) => apply(current, id, draft))
    setDraft(null)
  }

  const remove = async ({ id }: DramaSegment) => {
    const agreed = await confirm({
      title: t('deleteConfirmTitle'),
      content: t('deleteConfirmDesc'),
      okText: t('deleteConfirmOk'),
      cancelText: t('deleteConfirmCancel'),
      danger: true,
    })
    // The question may stay open for a while, so the removal works on the drama as it is by then.
    // An id that is gone by that time leaves it unchanged.
    if (agreed) setDrama((current) => removeSegment(current, id))
  }
  const leave = async () => {
    // With no segments there is nothing to lose, so the question is skipped.
    const agreed =
      !segments.length ||
      (await confirm({
        title: t('leaveConfirmTitle'),
        content: t('leaveConfirmDesc'),
        okText: t('leaveConfirmOk'),
        cancelText: t('leaveConfirmCancel'),
      }))
    // The browser's own back button may have been quicker.
    if (agreed && page.current) void navigate(-1)
  }
  const finish = () => {
    setFinishing(null)
    // `finishing` still has the value of this render here; the reset above only takes effect with
    // the next one.
    if (finishing === 'publish') publish('type=video')
    else toast.success(t('composeCompleteSave'))
  }

  // Completion takes away the new-segment button, the preview's actions, the strip and the compose
  // button together; `edit` is handed to the panel as the way back.
  const isComplete = phase === 'complete'
  return (
    <div ref={page} className={styles.page}>
      <MobilePageHeader
        locale={locale}
        title={t('pageTitle')}
        onBack={() => void leave()}
        rightArea={
          !isComplete && (
            <button type="button" className={styles.new} onClick={openNew}>
              <Plus size={12} strokeWidth={3} aria-hidden />
              {t('newSegment')}
            </button>
          )
        }
      />
      <div className={`${styles.middle} overflow-y-auto`}>
        <div className={styles.preview}>
          <SegmentPreviewPlayer
            segment={shown}
            onEdit={() => shown && openShown(shown)}
            onDelete={() => shown && void remove(shown)}
            showActions={!isComplete}
          />
        </div>
        <div className={styles.segments}>
          {isComplete ? (
            <ComposeCompletePanel
              onReturn={edit}
              onSave={() => setFinishing('save')}
              onPublish={() => setFinishing('publish')}
            />
          ) : (
            <SegmentStrip
              segments={segments}
              activeId={activeId}
              onSegmentsChange={(segments) => setDrama((current) => ({ ...current, segments }))}
              onActiveChange={(activeId) => setDrama((current) => ({ ...current, activeId }))}
              onAddSegment={openNew}
            />
          )}
        </div>
      </div>
      {!isComplete && (
        <div className={styles.foot}>
          <button
            type="button"
            className={styles.compose}
            disabled={phase === 'composing'}
            onClick={compose}
          >
            {phase === 'composing' ? t('composing') : t('compose')}
          </button>
        </div>
      )}
      <WhenFirst wanted={draft !== null} onClose={() => setDraft(null)}>
        <SegmentSettings draft={draft} onDraftChange={setDraft} onSubmit={submit} />
      </WhenFirst>
      <SaveProjectDrawer
        visible={finishing !== null}
        recommendedNames={RECOMMENDED_PROJECT_NAMES}
        onClose={() => setFinishing(null)}
        onConfirm={finish}
      />
    </div>
  )
}
