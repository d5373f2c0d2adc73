import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { mergeById } from '#/core/requests/mergeById'
import { getAiToolCategories, getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import { showFailure } from '#/ui/feedback'

async function readRecommended() {
  const found = await getAiToolCategories(false, 1, undefined, { name: 'recommendations' })
  const categories = found.data ?? []
  // Without such a category the strip shows styles of all kinds.
  const category = categories.find(({ isActive }) => isActive) ?? categories[0]
  return getAiTools({ page: 1, size: 20, singleInput: true, categoryID: category?.id })
}

/** The styles that the page itself offers. */
export function useRecommendedStyles() {
  const t = useTexts('community.dynamic')
  const { data, loading } = useAnswer(async (signal) => {
    const answer = await readRecommended()
    if (!signal.aborted) showFailure(answer, t('loadFailed'))
    return { ...answer, data: mergeById([], activeOnly(answer.data)) }
  }, 'recommended')
  return { styles: data ?? [], loading }
}
