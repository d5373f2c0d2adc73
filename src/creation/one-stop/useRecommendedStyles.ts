import { useEffect, useState } from 'react'
import { useTexts } from '#/core/texts'
import { mergeById } from '#/core/usePagedList'
import { getAiToolCategories, getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { showFailure } from '#/ui/feedback'

async function readRecommended() {
  const found = await getAiToolCategories(false, 1, undefined, { name: 'recommendations' })
  const categories = Array.isArray(found.data) ? found.data.filter(Boolean) : []
  // Without such a category the strip shows styles of all kinds.
  const category = categories.find(({ isActive }) => isActive) ?? categories[0]
  return getAiTools({ page: 1, size: 20, singleInput: true, categoryID: category?.id })
}

/** The styles that the page itself offers. */
export function useRecommendedStyles() {
  const t = useTexts('community.dynamic')
  const failed = t('loadFailed')
  const [styles, setStyles] = useState<AiTool[]>([])
  const [loading, setLoading] = useState(true)
  useEffect(() => {
    let left = false
    void readRecommended().then((answer) => {
      if (left) return
      setLoading(false)
      if (answer.success) setStyles(mergeById([], activeOnly(answer.data)))
      else showFailure(answer, failed)
    })
    return () => {
      left = true
    }
  }, [failed])
  return { styles, loading }
}
