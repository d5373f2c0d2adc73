import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiTool } from '#/data/ai-tools/toolTypes'

/** One tool in two forms: the same page switches between them. */
const POSE_TOOL_NAMES = [
  'pose_generation',
  'pose_generation_video',
  'pose_generation_image',
  'pose_transfer',
  'pose_transfer_video',
]

export type Variant = 'image' | 'video'
type Family = Partial<Record<Variant, string>>

export const isPoseTool = ({ name = '' }: AiTool) => POSE_TOOL_NAMES.includes(name)

export const variantOf = ({ name, outputMimeType }: AiTool): Variant =>
  outputMimeType === 'video' || name === 'pose_generation_video' || name === 'pose_transfer_video'
    ? 'video'
    : 'image'

const familyOf = (tools: AiTool[]): Family =>
  Object.fromEntries(tools.map((tool) => [variantOf(tool), idOf(tool)]))

/** The ids of a pose tool and its sibling; null until they are known. */
export function usePoseFamily(tool: AiTool): Family | null {
  const categoryID = normalizeIdText(tool.categoryID)
  const { data, loading } = useAskedAgain(
    useAnswer(() => getAiTools({ page: 1, size: 100, categoryID }), categoryID || null),
  )
  if (categoryID && loading) return null
  return familyOf([...activeOnly(data).filter(isPoseTool), tool])
}
