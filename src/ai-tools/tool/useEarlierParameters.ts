import { useEffect, useState } from 'react'
import { getAiGenerationById } from '#/data/generations/aiGenerationApi'

/**
 * What an earlier generation was made with, for the tool that the page was opened with: whoever
 * goes on to another tool starts from its defaults.
 */
export function useEarlierParameters(generationId: string, toolId: string) {
  const [start, setStart] = useState({ generationId, toolId })
  if (start.generationId !== generationId) setStart({ generationId, toolId })
  else if (start.toolId && start.toolId !== toolId) setStart({ generationId, toolId: '' })

  const [earlier, setEarlier] = useState<{ generationId: string; parameters: unknown }>()
  useEffect(() => {
    if (!generationId) return
    void getAiGenerationById(generationId).then(({ success, data }) => {
      if (success) setEarlier({ generationId, parameters: data?.generationParameters })
    })
  }, [generationId])

  const isMeant = start.toolId === toolId && earlier?.generationId === generationId
  return isMeant ? earlier.parameters : undefined
}
