import { useStore } from 'zustand'
import { useLocale } from '#/core/language/locale'
import { currentUserId } from '#/core/session/currentUser'
import { computeToolCost, isToolCostHighlighted } from '#/data/ai-tools/toolCost'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { useSignInGate } from '#/core/session/useSignInGate'
import { toast } from '#/ui/feedback'
import { AiGenerateButtonBar } from '../AiGenerateButtonBar'
import type { ToolForm } from '../form/createToolForm'
import { buildGenerationParameters } from '../form/values/buildGenerationParameters'
import { validateToolForm } from '../form/values/validateToolForm'
import { useSubmitGeneration } from '../useSubmitGeneration'

/** Their results have no place on the wall. */
const WORKS_WALL_SYNC_HIDDEN_TOOL_NAMES = ['ai-audio', 'novel']

interface Props {
  tool: AiTool | null
  /** The tool that the page asks for, which may still be on its way. */
  toolId: string
  form: ToolForm
  /** The generation that the form was filled from. */
  generationId: string
  /** That tool is not there. */
  disabled: boolean
}

/** Checks, prices and sends the form. It is drawn anew when one of these answers changes, not with every key. */
export function ToolGenerateBar({ tool, toolId, form, generationId, disabled }: Props) {
  const locale = useLocale()
  const signedIn = useSignInGate()
  const { submitting, isUnsure, submit } = useSubmitGeneration(toolId)
  const publishToGallery = useStore(form, (data) => data.publishToGallery)
  const { metadata, costPoints, name = '' } = tool ?? {}
  const problem = useStore(form, (data) => validateToolForm(data, locale))
  const cost = useStore(form, ({ values }) => computeToolCost(metadata, values, costPoints))
  const isHigh = useStore(form, ({ values }) => isToolCostHighlighted(metadata, values))

  const generate = () => {
    if (!tool?.id || !signedIn()) return
    if (problem) return toast.error(problem)
    void submit({
      generationParameters: buildGenerationParameters(form.getState()),
      publishToGallery,
      templateID: generationId || tool.id,
      toolID: tool.id,
      userID: currentUserId(),
    })
  }
  return (
    <AiGenerateButtonBar
      // A press that still waits for the balance belongs to the form that it was made on.
      key={toolId}
      onClick={generate}
      loading={submitting}
      mayBePaid={isUnsure}
      disabled={disabled}
      inactive={problem !== ''}
      pointsCost={cost}
      costHighlight={isHigh}
      syncToWorksWall={publishToGallery}
      onSyncToWorksWallChange={(on) => form.setState({ publishToGallery: on })}
      hiddenSyncToWorksWall={WORKS_WALL_SYNC_HIDDEN_TOOL_NAMES.includes(name)}
    />
  )
}
