/*
 * Lets voices be heard and one of them be chosen. Choosing and hearing are separate: the row sets
 * the voice, its play button sets what is heard, and neither touches the other. Confirming either
 * reports the voice or, for several characters, opens a notice instead. Closing that notice runs
 * the picker's own close callback, so both are meant to go together.
 */
import { useTexts } from '#/core/language/texts'
import type { DramaVoice } from '../dramaRecords'
import { EditorLayer } from '../EditorLayer'
import { useWorkingCopy } from '../useWorkingCopy'
import { MultiRoleNoticeModal } from './MultiRoleNoticeModal'
import { VoiceRow } from './VoiceRow'
import { VoiceSelectBadge } from './VoiceSelectBadge'
import styles from './VoicePicker.module.css'

interface Props {
  visible: boolean
  voices: readonly DramaVoice[]
  initialVoiceId?: string | null
  /** Several characters cannot share a voice: none can be confirmed. */
  isMultiRole?: boolean
  onClose: () => void
  onConfirm: (voiceId: string) => void
}

interface Choice {
  /**
   * Undefined when there is neither an earlier choice nor a voice in the list; confirming is then
   * disabled.
   */
  voiceId: string | undefined
  /** The voice that is heard. */
  playingId: string | null
  isNoticeShown: boolean
}

/** Chooses one voice; the first one unless another was chosen before. */
export function VoicePicker({
  visible,
  voices,
  initialVoiceId,
  isMultiRole = false,
  onClose,
  onConfirm,
}: Props) {
  const t = useTexts('creation.aiShortDrama.voicePicker')
  // The three values share one working copy and so start afresh together.
  const [{ voiceId, playingId, isNoticeShown }, setChoice] = useWorkingCopy<Choice>(
    visible,
    { voiceId: initialVoiceId ?? voices[0]?.id, playingId: null, isNoticeShown: false },
    [initialVoiceId, voices],
  )
  const change = (changes: Partial<Choice>) => setChoice((choice) => ({ ...choice, ...changes }))
  const confirm = () => {
    // Comes first, so that in this mode the caller never receives a voice.
    if (isMultiRole) change({ isNoticeShown: true })
    else if (voiceId) onConfirm(voiceId)
  }
  return (
    <>
      <EditorLayer
        visible={visible}
        onClose={onClose}
        title={t('title')}
        closeLabel={t('close')}
        tall
        submit={{ label: t('confirm'), disabled: !voiceId, onClick: confirm }}
      >
        <p className={styles.hint}>{t('hint')}</p>
        <div className={styles.voices}>
          {voices.map(({ id, ...voice }) => (
            <VoiceRow
              key={id}
              {...voice}
              selected={id === voiceId}
              playing={visible && id === playingId}
              onTogglePlay={() => change({ playingId: id === playingId ? null : id })}
              onClick={() => change({ voiceId: id })}
              rightSlot={
                <VoiceSelectBadge
                  selected={id === voiceId}
                  selectedLabel={t('selectedBadge')}
                  selectLabel={t('selectBadge')}
                />
              }
            />
          ))}
        </div>
      </EditorLayer>
      <MultiRoleNoticeModal
        visible={visible && isNoticeShown}
        title={t('multiRoleTitle')}
        desc={t('multiRoleDesc')}
        okLabel={t('multiRoleOk')}
        onClose={onClose}
      />
    </>
  )
}
