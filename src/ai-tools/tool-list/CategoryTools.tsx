import { useRef, type RefObject } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { localePath, useLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { usePagedList } from '#/core/requests/usePagedList'
import { getAiTools } from '#/data/ai-tools/aiToolApi'
import { activeOnly, pickAiToolListCover, toolListText } from '#/data/ai-tools/toolReaders'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { toolPath } from '#/navigation/paths/toolPaths'
import { PagedItems } from '#/ui/lists/PagedItems'
import { AiToolListCard } from './AiToolListCard'
import styles from './CategoryTools.module.css'

/** Reached through the tabs of their siblings. */
const HIDDEN_TOOL_NAMES = ['pose_generation_video', 'pose_transfer_video']

export const getToolsPage = (categoryID: string, page = 1, size = 20) =>
  getAiTools({ page, size, categoryID })

interface Props {
  categoryId: string
  /** The answer for the first page, where it was asked for before there were tabs. */
  early?: Promise<ApiResponse<AiTool[]>>
  scroller: RefObject<Element | null>
}

/** The tools under one tab. */
export function CategoryTools({ categoryId, early, scroller }: Props) {
  const locale = useLocale()
  const t = useTexts('community.dynamic')
  const { startNav } = useNavigationTransition()
  const unread = useRef(early)
  const list = usePagedList(async ({ page, size }) => {
    const answer = await (unread.current ?? getToolsPage(categoryId, page, size))
    unread.current = undefined
    return { ...answer, data: activeOnly(answer.data) }
  }, categoryId)

  return (
    <PagedItems list={list} empty={t('empty')} noMoreText={t('noMore')} rootRef={scroller}>
      <div className={styles.grid}>
        {list.items
          .filter(({ name = '' }) => !HIDDEN_TOOL_NAMES.includes(name))
          .map((tool) => (
            <AiToolListCard
              key={idOf(tool)}
              title={toolListText(tool.displayName, locale)}
              cover={pickAiToolListCover(tool, isNativeShell())}
              onClick={() => startNav(localePath(locale, toolPath(tool)))}
            />
          ))}
      </div>
    </PagedItems>
  )
}
