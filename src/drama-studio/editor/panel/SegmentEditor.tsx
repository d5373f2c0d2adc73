/*
 * Edits all settings of a segment in a local draft and hands the draft over on submit. Fields that
 * can be edited in place merge their change into the draft directly. Characters, voice and scene
 * are stored as ids and looked up in the lists from the caller; choosing them happens outside,
 * through callbacks that carry the current draft away so that nothing typed is lost. The caller
 * then passes the result in as a new initial draft, which closes the circle.
 */
import { Box, ChevronRight, Smile, Sparkle, UserRound } from 'lucide-react'
import { useEffect } from 'react'
import { useTexts } from '#/core/language/texts'
import { pauseMainContentVideos } from '#/media/release/mediaRelease'
import {
  DEFAULT_SEGMENT_DRAFT,
  type DramaCharacter,
  type DramaScene,
  type DramaVoice,
  type SegmentDraft,
} from '../dramaRecords'
import { EditorLayer } from '../EditorLayer'
import { AddCharacterTile } from '../pickers/AddCharacterTile'
import { CharacterCard } from '../pickers/CharacterCard'
import { VoiceRow } from '../pickers/VoiceRow'
import { useWorkingCopy } from '../useWorkingCopy'
import { AddPromptTile } from './AddPromptTile'
import { DurationSlider } from './DurationSlider'
import { EditorSection } from './EditorSection'
import { EditorTextArea } from './EditorTextArea'
import { SelectionTile } from './SelectionTile'
import { StyleOptionGrid } from './StyleOptionGrid'
import styles from './SegmentEditor.module.css'

interface Props {
  visible: boolean
  /** Taken over at every opening, and whenever it changes meanwhile. */
  initialDraft: SegmentDraft | null
  characters: readonly DramaCharacter[]
  voices: readonly DramaVoice[]
  scenes: readonly DramaScene[]
  onClose: () => void
  /**
   * Receives the whole draft, not just what was changed. Closing the editor afterwards is up to
   * the caller.
   */
  onSubmit: (draft: SegmentDraft) => void
  /** These three hand over everything typed so far. What was picked comes back as a new draft. */
  onPickCharacter: (draft: SegmentDraft) => void
  onPickVoice: (draft: SegmentDraft) => void
  onPickScene: (draft: SegmentDraft) => void
}

/** The settings of one segment, new or not. */
export function SegmentEditor({ visible, initialDraft, ...props }: Props) {
  const t = useTexts('creation.aiShortDrama.segmentEditor')
  // A missing initial draft means a new segment. The default is a shared constant, so it keeps its
  // identity from one render to the next and must not be altered in place.
  const [draft, setDraft] = useWorkingCopy(visible, initialDraft ?? DEFAULT_SEGMENT_DRAFT)
  // Tied to the voice id, because a preview that was started belongs to the voice shown at that
  // time. The row below also gets visible in the condition for playing, so a closed editor is
  // silent whatever this flag says.
  const [isPreviewing, setIsPreviewing] = useWorkingCopy(visible, false, [draft.voiceId])
  // Merges into the latest draft rather than the one of this render, so two changes made before
  // the next render both survive. Fields not named in the changes stay as they are.
  const change = (changes: Partial<SegmentDraft>) =>
    setDraft((current) => ({ ...current, ...changes }))

  // Runs when the editor opens, not at every keystroke, so that the videos of the page behind do
  // not go on playing under it.
  useEffect(() => {
    if (visible) pauseMainContentVideos()
  }, [visible])

  // Keeps the order of the ids in the draft, not that of the list. An id without a character adds
  // an empty array, which flatMap drops: ids b, x, a with x unknown show the cards b and a. If
  // nothing is left, the large prompt stands in place of the cards.
  const chosen = draft.characterIds.flatMap(
    (id) => props.characters.find((character) => character.id === id) ?? [],
  )
  // Undefined while no voice is chosen or the list does not hold it; the row then shows its empty
  // label and its play button is disabled.
  const voice = props.voices.find(({ id }) => id === draft.voiceId)
  // Just the cover of the scene is used below. Without one, the tile asks for a scene.
  const scene = props.scenes.find(({ id }) => id === draft.sceneId)
  return (
    <EditorLayer
      visible={visible}
      onClose={props.onClose}
      title={t('title')}
      closeLabel={t('close')}
      submit={{
        label: (
          <>
            <Sparkle size={18} fill="currentColor" aria-hidden />
            {draft.id ? t('saveSegment') : t('startCreate')}
          </>
        ),
        // The draft of the latest render, so it includes everything typed up to the click. Whether
        // it has an id decides the label above: saving for an existing segment, creating for a new
        // one.
        onClick: () => props.onSubmit(draft),
      }}
    >
      <EditorSection title={t('styleTitle')}>
        <StyleOptionGrid
          value={draft.style}
          options={[
            { value: 'realistic', label: t('styleRealistic'), icon: <UserRound aria-hidden /> },
            { value: 'anime', label: t('styleAnime'), icon: <Smile aria-hidden /> },
            { value: '3d', label: t('style3d'), icon: <Box aria-hidden /> },
          ]}
          onChange={(style) => change({ style })}
        />
      </EditorSection>

      <EditorSection title={t('characterTitle')}>
        {chosen.length ? (
          <div className={styles.characters}>
            {chosen.map((character) => (
              <CharacterCard
                key={character.id}
                character={character}
                deleteLabel={t('removeCharacter')}
                onDelete={() =>
                  change({ characterIds: draft.characterIds.filter((id) => id !== character.id) })
                }
              />
            ))}
            <AddCharacterTile
              label={t('addCharacter')}
              onClick={() => props.onPickCharacter(draft)}
            />
          </div>
        ) : (
          <AddPromptTile
            title={t('characterPlaceholder')}
            subtitle={t('characterSubtitle')}
            onClick={() => props.onPickCharacter(draft)}
          />
        )}
        <h4 className={styles.heading}>{t('voiceTitle')}</h4>
        <p className={styles.hint}>{t('voiceHint')}</p>
        <VoiceRow
          name={voice?.name}
          description={voice?.description}
          previewUrl={voice?.previewUrl}
          emptyLabel={t('voiceEmpty')}
          playing={visible && isPreviewing}
          onTogglePlay={() => setIsPreviewing(!isPreviewing)}
          onClick={() => props.onPickVoice(draft)}
          rightSlot={<ChevronRight size={18} className={styles.more} aria-hidden />}
        />
        <h4 className={styles.heading}>{t('dubbingTitle')}</h4>
        <EditorTextArea
          label={t('dubbingTitle')}
          value={draft.dubbing}
          placeholder={t('dubbingPlaceholder')}
          onChange={(dubbing) => change({ dubbing })}
        />
      </EditorSection>

      <EditorSection title={t('sceneTitle')}>
        <SelectionTile
          selectedSrc={scene?.cover}
          emptyTitle={t('scenePlaceholder')}
          changeLabel={t('sceneChange')}
          onClick={() => props.onPickScene(draft)}
        />
      </EditorSection>

      <EditorSection title={t('durationTitle')}>
        <DurationSlider
          label={t('durationTitle')}
          value={draft.duration}
          min={4}
          max={10}
          step={1}
          unitLabel={t('secondsUnit')}
          onChange={(duration) => change({ duration })}
        />
      </EditorSection>

      <EditorSection title={t('environmentTitle')}>
        <EditorTextArea
          label={t('environmentTitle')}
          value={draft.environment}
          placeholder={t('environmentPlaceholder')}
          onChange={(environment) => change({ environment })}
        />
      </EditorSection>

      <EditorSection title={t('storyTitle')}>
        <EditorTextArea
          label={t('storyTitle')}
          value={draft.story}
          placeholder={t('storyPlaceholder')}
          onChange={(story) => change({ story })}
        />
      </EditorSection>
    </EditorLayer>
  )
}
