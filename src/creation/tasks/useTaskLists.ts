import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { isInDoubt } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { usePagedList, type PagedList } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useIsGuest } from '#/core/session/useIsGuest'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { getAiGenerationById, getAiGenerationHistory } from '#/data/generations/aiGenerationApi'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { noteSeenJobs } from '#/data/generations/orderGeneration'
import { useKeptList } from '#/ui/lists/useKeptList'
import { addFinishedTasks, addNewTasks, changeTask, updateTasks } from './mergeTasks'
import { hasFailed } from './taskFacts'

/** Jobs under way come all at once, finished ones page by page. */
const PROCESSING = { status: 'pending,processing,failed', size: 999 }
const RECORDS = { status: 'completed', size: 20 }
const POLL_MS = 5000

const isRunning = ({ status }: AiGeneration) => status === 'pending' || status === 'processing'

const newestOf = (tasks: AiGeneration[]) =>
  Math.max(0, ...tasks.map(({ createdAt }) => Date.parse(createdAt ?? '') || 0))

/** A page without jobs ends a list, whatever the server's count says. */
const hasMore = ({ data }: { data: AiGeneration[] | null }) => Boolean(data?.length)

/**
 * There is more while the server counts more, and every poll brings its newest count. One that does
 * not count has endlessly many, which reads null once it was stored for a step back.
 */
function asCounted<List extends PagedList<AiGeneration>>(list: List): List {
  const { items, hasMore, total } = list
  if (!Number.isFinite(total)) return { ...list, total: items.length }
  return { ...list, hasMore: hasMore && items.length < total }
}

/** The signed-in person's generation jobs, which follow the server by themselves. */
export function useTaskLists() {
  const isGuest = useIsGuest()
  const whose = useCurrentUserId() || null

  const deleted = useRef(new Set<string>())
  const read = useCallback(async ({ status, size }: typeof RECORDS, page = 1) => {
    const answer = await getAiGenerationHistory({ status, page, size })
    const all = answer.data ?? []
    noteSeenJobs(newestOf(all))
    // An answer that was under way when a job was deleted still has it.
    const data = all.filter((task) => !deleted.current.has(idOf(task)))
    const pagination = { ...answer.meta?.pagination }
    pagination.total = (pagination.total ?? Infinity) - (all.length - data.length)
    return { ...answer, data, meta: { ...answer.meta, pagination } }
  }, [])

  /** When the newest record was made; unknown until the records have been read once. */
  const newest = useRef<number>(undefined)
  const [hasNews, setHasNews] = useState(false)
  const recordCount = useRef<number>(undefined)

  /** The jobs that were still running when the server was last asked. */
  const running = useRef<AiGeneration[]>([])

  const processing = usePagedList<AiGeneration>(
    async ({ page }) => {
      const answer = await read(PROCESSING, page)
      if (answer.success) running.current = answer.data.filter(isRunning)
      return answer
    },
    whose,
    { size: PROCESSING.size, hasMore },
  )
  const records = useKeptList<AiGeneration>(
    async ({ page }) => {
      const answer = await read(RECORDS, page)
      if (answer.success) newest.current ??= newestOf(answer.data)
      return answer
    },
    whose && `own history of tasks ${whose}`,
    { size: RECORDS.size, hasMore },
  )
  const { setItems: setProcessing } = processing
  const { setItems: setRecords } = records

  /** A poll that answers with nothing new leaves the failure of an empty list in view. */
  const readIfFailed = useEffectEvent((name: 'processing' | 'records') => {
    const list = { processing, records }[name]
    if (list.error && !list.items.length) void list.reload()
  })

  useEffect(() => {
    if (whose === null) return
    let left = false
    const pollProcessing = async () => {
      const { success, data, meta } = await read(PROCESSING)
      if (!success || left) return
      readIfFailed('processing')
      setProcessing((list) => updateTasks(list, data), meta.pagination.total)
      const before = running.current
      running.current = data.filter(isRunning)
      const now = new Map(data.map((task) => [idOf(task), task]))
      // Its coins are given back.
      if (before.some((task) => hasFailed(now.get(idOf(task)) ?? task))) {
        void refreshCreditsBalanceFromApi(true)
      }
      for (const task of before) if (!now.has(idOf(task))) void addEnded(task)
    }
    /** A slow job ends behind newer ones, where the first page of the records does not reach. */
    const addEnded = async (task: AiGeneration) => {
      const answer = await getAiGenerationById(task.id!)
      const { data } = answer
      // Asked for again with the next poll.
      if (isInDoubt(answer)) running.current = [...running.current, task]
      if (left || data?.status !== 'completed' || deleted.current.has(idOf(task))) return
      setRecords((list) => addNewTasks(list, [{ ...task, ...data }]), recordCount.current)
    }
    const pollRecords = async () => {
      const { success, data, meta } = await read(RECORDS)
      if (!success || left) return
      readIfFailed('records')
      recordCount.current = meta.pagination.total
      setRecords((list, total) => addFinishedTasks(list, data, total), meta.pagination.total)
      const latest = newestOf(data)
      // A list that people step back to may not have been read again yet.
      const { current: known = latest } = newest
      if (latest > known) setHasNews(true)
      newest.current = Math.max(known, latest)
    }
    const timer = setInterval(() => {
      if (document.hidden) return
      void pollProcessing()
      void pollRecords()
    }, POLL_MS)
    return () => {
      left = true
      clearInterval(timer)
      newest.current = undefined
      running.current = []
      setHasNews(false)
    }
  }, [whose, read, setProcessing, setRecords])

  return {
    isGuest,
    lists: { processing: asCounted(processing), records: asCounted(records) },
    /** A record has arrived that nobody has looked at. */
    hasNews,
    seeNews: () => setHasNews(false),
    /** Takes over what the server has confirmed; `null` for a job that is gone. */
    change: useCallback(
      (task: AiGeneration, fields: Partial<AiGeneration> | null) => {
        if (!fields) deleted.current.add(idOf(task))
        setProcessing((list) => changeTask(list, task, fields))
        setRecords((list) => changeTask(list, task, fields))
      },
      [setProcessing, setRecords],
    ),
  }
}
