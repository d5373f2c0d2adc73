import { useState } from 'react'
import { useAnswer } from '#/core/requests/useAnswer'
import { getAiGenerationById } from '#/data/generations/aiGenerationApi'

/**
 * What an earlier generation was made with, for the tool that the page was opened with. Another tool
 * that is chosen on the page starts from its defaults.
 */
export function useEarlierParameters(generationId: string, toolId: string) {
  const [start, setStart] = useState({ generationId, toolId })
  if (start.generationId !== generationId) setStart({ generationId, toolId })
  else if (start.toolId && start.toolId !== toolId) setStart({ generationId, toolId: '' })

  const { data } = useAnswer(() => getAiGenerationById(generationId), generationId || null)
  return start.toolId === toolId ? data?.generationParameters : undefined
}
