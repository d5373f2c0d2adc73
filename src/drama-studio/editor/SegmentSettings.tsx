/*
 * Joins the segment editor with the pickers for characters, voice and scene. The draft belongs to
 * the parent and changes through `onDraftChange`; the only state here is which picker is open.
 * Opening a picker first stores what the editor holds, and a confirmed choice is then merged into
 * that draft.
 */
import { useState } from 'react'
import type { SegmentDraft } from './dramaRecords'
import { SegmentEditor } from './panel/SegmentEditor'
import { CharacterPicker } from './pickers/CharacterPicker'
import { ScenePicker } from './pickers/ScenePicker'
import { VoicePicker } from './pickers/VoicePicker'
import { SAMPLE_CHARACTERS, SAMPLE_SCENES, SAMPLE_VOICES } from './sampleRecords'

interface Props {
  /** What is being edited; null while nothing is. */
  draft: SegmentDraft | null
  onDraftChange: (draft: SegmentDraft | null) => void
  /**
   * Nothing closes here after a submit: the parent does that by setting `draft` to null.
   */
  onSubmit: (draft: SegmentDraft) => void
}

/** The settings of a segment, and the pickers that open over them. */
export default function SegmentSettings({ draft, onDraftChange, onSubmit }: Props) {
  // A single value, so two pickers cannot be open at once.
  const [picker, setPicker] = useState<'characters' | 'voice' | 'scene' | null>(null)
  const closePicker = () => setPicker(null)
  /** With all that was typed before: what is picked joins it. */
  const open = (kind: typeof picker) => (typed: SegmentDraft) => {
    // Without this the choice would be merged into the older draft, and text typed since then
    // would be missing from it.
    onDraftChange(typed)
    setPicker(kind)
  }
  const take = (picked: Partial<SegmentDraft>) => {
    // Only the picked keys are replaced: `{ voiceId }` leaves story and characters alone. With no
    // draft the choice is dropped, so it cannot reopen the editor.
    if (draft) onDraftChange({ ...draft, ...picked })
    closePicker()
  }
  return (
    <>
      <SegmentEditor
        visible={draft !== null}
        initialDraft={draft}
        characters={SAMPLE_CHARACTERS}
        voices={SAMPLE_VOICES}
        scenes={SAMPLE_SCENES}
        onClose={() => onDraftChange(null)}
        onSubmit={onSubmit}
        onPickCharacter={open('characters')}
        onPickVoice={open('voice')}
        onPickScene={open('scene')}
      />
      <CharacterPicker
        visible={picker === 'characters'}
        characters={SAMPLE_CHARACTERS}
        initialCharacterIds={draft?.characterIds}
        onClose={closePicker}
        onConfirm={take}
      />
      <VoicePicker
        visible={picker === 'voice'}
        voices={SAMPLE_VOICES}
        initialVoiceId={draft?.voiceId}
        isMultiRole={(draft?.characterIds.length ?? 0) > 1}
        onClose={closePicker}
        onConfirm={(voiceId) => take({ voiceId })}
      />
      <ScenePicker
        visible={picker === 'scene'}
        scenes={SAMPLE_SCENES}
        initialSceneId={draft?.sceneId}
        onClose={closePicker}
        onConfirm={(sceneId) => take({ sceneId })}
      />
    </>
  )
}
