import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'zustand'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useRenewal } from '#/core/session/useRenewal'
import { showFailure, toast } from '#/ui/feedback'
import { createGroupList } from './groupList'

interface Options {
  isAuthenticated: boolean
  /** The group whose room is on screen. */
  selectedGroupId?: string | null
  /** What is said of a failure where the server says nothing. */
  unavailable: string
}

/** The signed-in user's groups, and those that they might like. */
export function useGroupList({ isAuthenticated, selectedGroupId = null, unavailable }: Options) {
  const [list] = useState(createGroupList)
  const userId = useCurrentUserId()

  const load = async () => {
    const failed = await list.load()
    if (failed) toast.warning(failed.error?.message || unavailable)
  }
  const begin = useEffectEvent(load)
  useEffect(() => {
    if (!isAuthenticated || !userId) return
    const close = list.open()
    void begin()
    return close
  }, [list, isAuthenticated, userId])
  useRenewal(() => list.store.getState().error && void load())

  useEffect(() => list.select(selectedGroupId), [list, selectedGroupId])

  const markAllRead = async () => {
    const answer = await list.markAllRead()
    if (answer) showFailure(answer, unavailable)
  }
  const { refresh, clearUnread, setRecommended } = list
  return { ...useStore(list.store), load, refresh, clearUnread, setRecommended, markAllRead }
}
