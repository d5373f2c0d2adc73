import { useMemo } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { getAiGenerationById } from '#/data/generations/aiGenerationApi'
import {
  buildPreviewMediaItems,
  isTextPreviewItem,
  normalizeAiGenerationResultData,
  type PreviewMediaItem,
} from '#/data/generations/generationResults'

/** Tells results apart: the same picture can come with the list and again with the job itself. */
export const resultKey = (item: PreviewMediaItem) =>
  `${item.mediaType}:${isTextPreviewItem(item) ? item.text : item.url}`

/** What a job has made: at once what the caller knows of it, then what the server adds. */
export function useResults(taskId: string, seedData: unknown) {
  const { data: record, loading } = useAskedAgain(
    useAnswer(() => getAiGenerationById(taskId), taskId || null),
  )
  const items = useMemo(() => {
    const all = [seedData, record].flatMap(buildPreviewMediaItems)
    return [...new Map(all.map((item) => [resultKey(item), item])).values()]
  }, [seedData, record])
  const toolIds = [record, seedData].map((job) => {
    const { toolId, toolID } = normalizeAiGenerationResultData(job)
    return toolId ?? toolID
  })
  return {
    items,
    loading: loading && Boolean(taskId) && !items.length,
    toolId: toolIds.find(Boolean),
  }
}
