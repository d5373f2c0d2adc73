/*
 * Asks about each followed file again and again until it is approved or refused, and publishes the
 * result as verdicts by file id. A file goes from "preparing", through "waiting" if it takes long,
 * to "rejected" or "passed", and the latter is cleared after a moment. Closing the picker ends all
 * of this, and an ended object follows nothing more.
 */
import { useEffect, useState } from 'react'
import { createStore, useStore } from 'zustand'
import { wait } from '#/core/wait'
import { getFileById } from '#/data/files/fileApi'
import type { FileRecord } from '#/data/files/fileTypes'
import { isRefused, type AssetPickerItem } from './assetTiles'

const ASK_EVERY_MS = 3000
const LONG_WAIT_MS = 3000
const PASSED_SHOWN_MS = 2000

/** A backend that says nothing of moderation has none: there is nothing to wait for. */
const isDecided = (file: FileRecord) =>
  !file.moderationStatus || file.moderationStatus === 'approved' || isRefused(file)

type Verdict = Pick<AssetPickerItem, 'processingStatus' | 'moderationReason'>

function createModeration() {
  const verdicts = createStore<Record<string, Verdict>>(() => ({}))
  const running = new Set<string>()
  const longWaits = new Map<string, ReturnType<typeof setTimeout>>()
  let ended = false

  // The store merges what it is given, so the verdicts of other files stay.
  const tell = (fileId: string, verdict: Verdict) => verdicts.setState({ [fileId]: verdict })

  async function decision(fileId: string) {
    while (!ended && running.has(fileId)) {
      const { success, data } = await getFileById(fileId)
      // A failed request counts as undecided and is repeated after the pause.
      if (success && data && isDecided(data)) return data
      await wait(ASK_EVERY_MS)
    }
    return null
  }

  return {
    verdicts,

    /** Asks for a stored file until the platform has decided on it. */
    async follow(fileId: string) {
      if (ended) return
      tell(fileId, { processingStatus: 'preparing' })
      clearTimeout(longWaits.get(fileId))
      const longWait = setTimeout(() => tell(fileId, { processingStatus: 'waiting' }), LONG_WAIT_MS)
      longWaits.set(fileId, longWait)
      // Following a file twice restarts its "preparing" display but joins the loop that already
      // runs, so there is never a second one for the same id.
      if (running.has(fileId)) return

      running.add(fileId)
      const file = await decision(fileId)
      running.delete(fileId)
      clearTimeout(longWaits.get(fileId))
      if (ended || !file) return
      const { moderationReason } = file
      if (isRefused(file)) return tell(fileId, { processingStatus: 'rejected', moderationReason })
      tell(fileId, { processingStatus: 'passed' })
      await wait(PASSED_SHOWN_MS)
      if (!ended) tell(fileId, { processingStatus: undefined })
    },

    /** For a file that has been deleted. */
    forget: (fileId: string) => running.delete(fileId),

    end() {
      ended = true
      longWaits.forEach(clearTimeout)
    },
  }
}

/** Follows the moderation of uploads while the picker is open. */
export function useFileModeration(open: boolean) {
  const [moderation] = useState(createModeration)
  // The cleanup runs when open turns false or the component goes away.
  useEffect(() => (open ? moderation.end : undefined), [open, moderation])
  const verdicts = useStore(moderation.verdicts)
  return { ...moderation, verdicts }
}
