import { idOf } from '#/core/normalizeIdText'
import { mergeById } from '#/core/requests/mergeById'
import type { AiGeneration } from '#/data/generations/generationTypes'

const isSame = (a: AiGeneration, b: AiGeneration) => JSON.stringify(a) === JSON.stringify(b)

/** Puts jobs that the list lacks on top; the very same list when there are none. */
export function addNewTasks(list: AiGeneration[], answer: AiGeneration[]): AiGeneration[] {
  const merged = mergeById(list, answer)
  return merged === list ? list : [...merged.slice(list.length), ...list]
}

/**
 * Adds what has been finished, on top. While `total` says that older jobs are still to be loaded,
 * those behind the last known one are not new: a deletion has moved them up from the next page.
 */
export function addFinishedTasks(
  list: AiGeneration[],
  answer: AiGeneration[],
  total: number,
): AiGeneration[] {
  const known = new Set(list.map(idOf))
  const lastKnown = answer.map((task) => known.has(idOf(task))).lastIndexOf(true)
  const movedUp = lastKnown >= 0 && list.length < total ? answer.slice(lastKnown + 1) : []
  return addNewTasks(mergeById(list, movedUp), answer)
}

/**
 * The list as the server has it now, in the order in which it is shown. What has not changed stays
 * the very same job, and the list the very same list: nothing of it is drawn again.
 */
export function updateTasks(list: AiGeneration[], answer: AiGeneration[]): AiGeneration[] {
  const current = new Map(answer.map((task) => [idOf(task), task]))
  const kept = list.flatMap((task) => {
    const now = current.get(idOf(task))
    return now ? [isSame(task, now) ? task : now] : []
  })
  const unchanged = kept.length === list.length && kept.every((task, place) => task === list[place])
  return addNewTasks(unchanged ? list : kept, answer)
}

/** Changes one job, or takes it out for `null`. A list without it stays the very same. */
export function changeTask(
  list: AiGeneration[],
  changed: AiGeneration,
  fields: Partial<AiGeneration> | null,
): AiGeneration[] {
  const id = idOf(changed)
  if (!list.some((task) => idOf(task) === id)) return list
  return list.flatMap((task) => {
    if (idOf(task) !== id) return [task]
    return fields ? [{ ...task, ...fields }] : []
  })
}
