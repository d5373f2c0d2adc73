/*
 * Lets characters be switched on and off in a local list, which reaches the caller on confirming.
 * Closing without confirming reports no choice. The button is disabled while the list is empty, so
 * a confirmed choice holds at least one id.
 */
import { useTexts } from '#/core/language/texts'
import type { DramaCharacter } from '../dramaRecords'
import { EditorLayer } from '../EditorLayer'
import { useWorkingCopy } from '../useWorkingCopy'
import { CharacterCard } from './CharacterCard'
import { PickerSection } from './PickerSection'

interface Props {
  visible: boolean
  characters: readonly DramaCharacter[]
  initialCharacterIds?: readonly string[]
  onClose: () => void
  /** The ids stand in the order in which they were chosen. */
  onConfirm: (choice: { characterIds: string[] }) => void
}

/** Chooses any number of characters. */
export function CharacterPicker({
  visible,
  characters,
  initialCharacterIds = [],
  onClose,
  onConfirm,
}: Props) {
  const t = useTexts('creation.aiShortDrama.characterPicker')
  // The default value and the copy are new arrays at every render, so their identity says nothing
  // about a change. The joined text differs only when the ids or their order do.
  const [characterIds, setCharacterIds] = useWorkingCopy(
    visible,
    [...initialCharacterIds],
    [initialCharacterIds.join()],
  )
  // Adds at the end, so order follows the clicks: from a, b, switching a off and on again gives b,
  // a.
  const toggle = (id: string) =>
    setCharacterIds((ids) =>
      ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
    )
  return (
    <EditorLayer
      visible={visible}
      onClose={onClose}
      title={t('title')}
      closeLabel={t('close')}
      tall
      submit={{
        label: t('confirm'),
        disabled: !characterIds.length,
        onClick: () => onConfirm({ characterIds }),
      }}
    >
      <PickerSection title={t('characterTitle')} subtitle={t('characterSubtitle')} scrolls>
        {characters.map((character) => (
          <CharacterCard
            key={character.id}
            character={character}
            selected={characterIds.includes(character.id)}
            onSelect={() => toggle(character.id)}
          />
        ))}
      </PickerSection>
    </EditorLayer>
  )
}
