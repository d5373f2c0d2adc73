import { useEffect, useState } from 'react'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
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
  const [family, setFamily] = useState<{ of: AiTool; ids: Family } | null>(null)
  const categoryID = normalizeIdText(tool.categoryID)

  useEffect(() => {
    if (!categoryID) return
    let isCurrent = true
    void getAiTools({ page: 1, size: 100, categoryID }).then(({ success, data }) => {
      if (!isCurrent) return
      const siblings = success ? activeOnly(data).filter(isPoseTool) : []
      setFamily({ of: tool, ids: familyOf([...siblings, tool]) })
    })
    return () => {
      isCurrent = false
    }
  }, [tool, categoryID])

  if (!categoryID) return familyOf([tool])
  return family?.of === tool ? family.ids : null
}
