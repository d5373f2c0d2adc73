/*
 * Keeps one scene id as a local choice and reports it on confirming. A click on a card replaces
 * the choice without telling the caller yet.
 */
import { useTexts } from '#/core/language/texts'
import type { DramaScene } from '../dramaRecords'
import { EditorLayer } from '../EditorLayer'
import { useWorkingCopy } from '../useWorkingCopy'
import { PickerSection } from './PickerSection'
import { SceneCard } from './SceneCard'

interface Props {
  visible: boolean
  scenes: readonly DramaScene[]
  initialSceneId?: string | null
  onClose: () => void
  onConfirm: (sceneId: string) => void
}

/** Chooses one scene; the first one unless another was chosen before. */
export function ScenePicker({ visible, scenes, initialSceneId, onClose, onConfirm }: Props) {
  const t = useTexts('creation.aiShortDrama.scenePicker')
  // Null and undefined both fall back to the first scene; an empty list leaves no id, which
  // disables the button. The list is compared as it is, so the caller should pass the same array
  // while its content is unchanged.
  const [sceneId, setSceneId] = useWorkingCopy(visible, initialSceneId ?? scenes[0]?.id, [
    initialSceneId,
    scenes,
  ])
  return (
    <EditorLayer
      visible={visible}
      onClose={onClose}
      title={t('title')}
      closeLabel={t('close')}
      submit={{
        label: t('confirm'),
        disabled: !sceneId,
        // The button is already disabled without an id; the check here also narrows the type to a
        // string.
        onClick: () => sceneId && onConfirm(sceneId),
      }}
    >
      <PickerSection title={t('sceneTitle')} subtitle={t('sceneSubtitle')}>
        {scenes.map((scene) => (
          <SceneCard
            key={scene.id}
            scene={scene}
            selected={scene.id === sceneId}
            onSelect={() => setSceneId(scene.id)}
          />
        ))}
      </PickerSection>
    </EditorLayer>
  )
}
