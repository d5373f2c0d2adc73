import { normalizeIdText } from '#/core/normalizeIdText'
import type { AiTool } from '#/data/ai-tools/toolTypes'

/** The machine name of the one tool that has a page of its own. */
export const COMIC_SCRIPTS = 'ai_comic_scripts'

const encoded = (id: unknown) => encodeURIComponent(normalizeIdText(id))

/** The tools of a category, below the locale. */
export const toolCategoryPath = (id: unknown) => `/creation/tools?categoryId=${encoded(id)}`

/** The page of a tool, below the locale. */
export const toolPath = ({ id, name }: Pick<AiTool, 'id' | 'name'>) =>
  name === COMIC_SCRIPTS
    ? '/creation/ai-comic-scripts'
    : `/creation/tools/ai-tool?id=${encoded(id)}`
