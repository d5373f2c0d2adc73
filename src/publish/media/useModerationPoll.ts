import { useEffect, useEffectEvent } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { getFileById } from '#/data/files/fileApi'
import type { FileRecord } from '#/data/files/fileTypes'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'

const ASK_EVERY_MS = 3000

/** Asks for every file that waits for its moderation, until there is a verdict. */
export function useModerationPoll(
  items: MediaUploadItem[],
  onVerdict: (fileId: string, file: FileRecord) => void,
) {
  const tell = useEffectEvent(onVerdict)
  const waiting = items.flatMap(({ id, moderationStatus }) =>
    id && moderationStatus === 'pending' ? [String(id)] : [],
  )
  const nowWaiting = useEffectEvent(() => waiting)
  // One clock for all: a file that arrives or is decided must not put off the others.
  const isWaiting = waiting.length > 0

  useEffect(() => {
    if (!isWaiting) return
    const asked = new Set<string>()
    let ended = false
    const ask = async (id: string) => {
      // A slow answer is waited for, not asked for again.
      if (asked.has(id)) return
      asked.add(id)
      const { success, data } = await getFileById(id)
      asked.delete(id)
      if (ended || !success || !data || data.moderationStatus === 'pending') return
      tell(normalizeIdText(data.id) || id, data)
    }
    const timer = setInterval(() => nowWaiting().forEach((id) => void ask(id)), ASK_EVERY_MS)
    return () => {
      ended = true
      clearInterval(timer)
    }
  }, [isWaiting])
}
