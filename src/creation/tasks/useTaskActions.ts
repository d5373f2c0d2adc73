import { useMemo, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import {
  deleteAiGeneration,
  retryAiGeneration,
  updateAiGenerationGallery,
} from '#/data/generations/aiGenerationApi'
import type { AiGeneration } from '#/data/generations/generationTypes'

type Change = (task: AiGeneration, fields: Partial<AiGeneration> | null) => void

/**
 * What a person can do with a job. Nothing changes on the screen before the server has agreed; the
 * functions stay the same, so that the cards they are given to are not drawn again.
 */
export function useTaskActions(change: Change) {
  const [busy, setBusy] = useState<string[]>([])

  const actions = useMemo(() => {
    const during = async (name: string, action: () => Promise<void>) => {
      setBusy((names) => [...names, name])
      await action()
      setBusy((names) => names.filter((other) => other !== name))
    }
    return {
      /** Deletes a finished job and cancels a failed one. */
      remove: (task: AiGeneration) =>
        during(`task ${idOf(task)}`, async () => {
          const { success } = await deleteAiGeneration(task.id!)
          if (success) change(task, null)
        }),
      retry: (task: AiGeneration) =>
        during(`task ${idOf(task)}`, async () => {
          const { success, data } = await retryAiGeneration(task.id!)
          if (!success) return
          void refreshCreditsBalanceFromApi(true)
          if (typeof data?.status === 'string') change(task, { status: data.status })
        }),
      publish: (task: AiGeneration, publishToGallery: boolean) =>
        during(`wall ${idOf(task)}`, async () => {
          const { success } = await updateAiGenerationGallery(task.id!, publishToGallery)
          if (success) change(task, { publishToGallery })
        }),
    }
  }, [change])

  return {
    ...actions,
    isBusy: (task: AiGeneration) => busy.includes(`task ${idOf(task)}`),
    isPublishing: (task: AiGeneration) => busy.includes(`wall ${idOf(task)}`),
  }
}
