import { useMemo, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import {
  deleteAiGeneration,
  retryAiGeneration,
  updateAiGenerationGallery,
} from '#/data/generations/aiGenerationApi'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { forgetLeft } from '#/navigation/handoff/useReturn'

type Change = (task: AiGeneration, fields: Partial<AiGeneration> | null) => void

/**
 * What a person can do with a job. Nothing changes on the screen before the server has agreed; the
 * functions stay the same, so that the cards they are given to are not drawn again.
 */
export function useTaskActions(change: Change) {
  const [busy, setBusy] = useState<string[]>([])

  const actions = useMemo(() => {
    /** Gives the server's answer, for those who tell people how it went. */
    const during = async (name: string, action: () => Promise<ApiResponse>) => {
      setBusy((names) => [...names, name])
      const answer = await action()
      if (answer.success) forgetLeft('own history')
      setBusy((names) => names.filter((other) => other !== name))
      return answer
    }
    return {
      /** Deletes a finished job and cancels a failed one. */
      remove: (task: AiGeneration) =>
        during(`task ${idOf(task)}`, async () => {
          const answer = await deleteAiGeneration(task.id!)
          if (answer.success) change(task, null)
          return answer
        }),
      retry: (task: AiGeneration) =>
        during(`task ${idOf(task)}`, async () => {
          const answer = await retryAiGeneration(task.id!)
          if (!answer.success) return answer
          void refreshCreditsBalanceFromApi(true)
          const status = answer.data?.status
          if (typeof status === 'string') change(task, { status })
          return answer
        }),
      publish: (task: AiGeneration, publishToGallery: boolean) =>
        during(`wall ${idOf(task)}`, async () => {
          const answer = await updateAiGenerationGallery(task.id!, publishToGallery)
          if (answer.success) change(task, { publishToGallery })
          return answer
        }),
    }
  }, [change])

  return {
    ...actions,
    isBusy: (task: AiGeneration) => busy.includes(`task ${idOf(task)}`),
    isPublishing: (task: AiGeneration) => busy.includes(`wall ${idOf(task)}`),
  }
}
