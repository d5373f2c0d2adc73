import { mergeById } from '#/core/requests/mergeById'
import { getAiToolCategories, getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly } from '#/data/ai-tools/toolReaders'
import { useStyleAnswer } from './useStyleAnswer'

async function readRecommended() {
  const found = await getAiToolCategories(false, 1, undefined, { name: 'recommendations' })
  const categories = found.data ?? []
  // Without such a category the strip shows styles of all kinds.
  const category = categories.find(({ isActive }) => isActive) ?? categories[0]
  const query = { page: 1, size: 20, singleInput: true, categoryID: category?.id }
  const answer = await getAiTools(query)
  return { ...answer, data: mergeById([], activeOnly(answer.data)) }
}

/** The styles that the page itself offers. */
export function useRecommendedStyles() {
  const { data, loading } = useStyleAnswer(readRecommended, 'recommended')
  return { styles: data ?? [], loading }
}
