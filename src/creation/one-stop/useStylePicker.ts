import { useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { usePagedList } from '#/core/requests/usePagedList'
import { getAiToolCategories, getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiTool, AiToolCategory } from '#/data/ai-tools/toolTypes'
import { showFailure } from '#/ui/feedback'
import { useStyleAnswer } from './useStyleAnswer'

type OutputType = 'image' | 'video'

export const ALL = 'all'
const PAGE = 20

/** All styles there are: what they make, their categories and, page by page, their list. */
export function useStylePicker() {
  const t = useTexts('community.dynamic')
  const failed = t('loadFailed')
  const [outputType, setOutputType] = useState<OutputType>('video')
  const [categoryId, setCategoryId] = useState(ALL)
  const { data: categories, failures } = useStyleAnswer<AiToolCategory[]>(
    async (signal) => {
      const filters = { singleInput: true, outputMimeType: outputType }
      const answer = await getAiToolCategories(false, PAGE, { signal }, filters)
      const active = activeOnly(answer.data)
      if (!signal.aborted)
        setCategoryId((chosen) => (active.some((one) => idOf(one) === chosen) ? chosen : ALL))
      return { ...answer, data: active }
    },
    outputType,
    (before) => before,
  )

  const list = usePagedList<AiTool>(
    async ({ page, size, signal }) => {
      const answer = await getAiTools({
        page,
        size,
        categoryID: categoryId === ALL ? undefined : categoryId,
        singleInput: true,
        outputMimeType: outputType,
      })
      if (!signal.aborted) showFailure(answer, failed)
      return { ...answer, data: activeOnly(answer.data) }
    },
    `${outputType} ${categoryId}`,
    { size: PAGE },
  )
  return {
    outputType,
    setOutputType,
    categories: (!failures && categories) || [],
    categoryId,
    setCategoryId,
    list,
  }
}

export type StylePicker = ReturnType<typeof useStylePicker>
