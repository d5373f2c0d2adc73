import { useEffect, useState } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/texts'
import { usePagedList } from '#/core/usePagedList'
import { getAiToolCategories, getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiTool, AiToolCategory } from '#/data/ai-tools/toolTypes'
import { showFailure } from '#/ui/feedback'

type OutputType = 'image' | 'video'

export const ALL = 'all'
const PAGE = 20

/** All styles there are: what they make, their categories and, page by page, their list. */
export function useStylePicker() {
  const t = useTexts('community.dynamic')
  const failed = t('loadFailed')
  const [outputType, setOutputType] = useState<OutputType>('video')
  const [categoryId, setCategoryId] = useState(ALL)
  const [categories, setCategories] = useState<AiToolCategory[]>([])

  useEffect(() => {
    const superseded = new AbortController()
    const { signal } = superseded
    const filters = { singleInput: true, outputMimeType: outputType }
    void getAiToolCategories(false, PAGE, { signal }, filters).then((answer) => {
      if (signal.aborted) return
      showFailure(answer, failed)
      const active = activeOnly(answer.data)
      setCategories(active)
      setCategoryId((chosen) =>
        active.some(({ id }) => normalizeIdText(id) === chosen) ? chosen : ALL,
      )
    })
    return () => superseded.abort()
  }, [outputType, failed])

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
  return { outputType, setOutputType, categories, categoryId, setCategoryId, list }
}

export type StylePicker = ReturnType<typeof useStylePicker>
