import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'

export interface SameStyle {
  toolId?: string | null
  generationId?: string | null
}

/** Opens the tool that something was made with, set up in the same way. */
export function useTrySameStyle() {
  const locale = useLocale()
  const navigate = useNavigate()
  return useCallback(
    ({ toolId, generationId }: SameStyle) => {
      if (!toolId) return
      const query = new URLSearchParams({
        id: toolId,
        ...(generationId && { generationID: generationId }),
      })
      void navigate(localePath(locale, `/creation/tools/ai-tool?${query}`))
    },
    [locale, navigate],
  )
}
