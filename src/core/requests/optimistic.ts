import { create } from 'zustand'
import { CANCELLED, failure, failureOf, type ApiResponse } from '#/core/http/apiResponse'
import { sameUser } from '#/core/session/currentUser'

const useSending = create<Record<string, boolean>>(() => ({}))
let begun = 0

interface Change<T> {
  /** What is being changed: `` `like:${post.id}` ``. One request for it at a time. */
  key: string
  apply: () => void
  send: () => Promise<ApiResponse<T>>
  /** Takes back only what `apply` changed: the rest may have moved on meanwhile. */
  undo: () => void
}

/**
 * Shows a change at once and takes it back when the server refuses. Hand the answer to
 * `showFailure`: it is a cancelled one when the same change is already under way, or when another
 * person is signed in by the time it arrives.
 */
export async function optimistic<T>({
  key,
  apply,
  send,
  undo,
}: Change<T>): Promise<ApiResponse<T>> {
  if (useSending.getState()[key]) return failure(CANCELLED, '')
  const isSameUser = sameUser()
  useSending.setState({ [key]: true })
  begun += 1
  apply()
  try {
    const answer = await send().catch(failureOf)
    if (!isSameUser()) return failure(CANCELLED, '')
    if (!answer.success) undo()
    return answer
  } finally {
    useSending.setState({ [key]: false })
  }
}

/** Whether a change of this is under way: its button is disabled meanwhile. */
export const useIsSending = (key: string) => useSending((sending) => Boolean(sending[key]))

/** The same for a list, whose keys are only known while it is drawn. */
export function useSendingTest() {
  const sending = useSending()
  return (key: string) => Boolean(sending[key])
}

/** Waits until no change is under way: a list that is read earlier may not know of it. */
export async function allSent() {
  while (Object.values(useSending.getState()).some(Boolean)) {
    await new Promise<void>((resolve) => {
      const stop = useSending.subscribe(() => {
        stop()
        resolve()
      })
    })
  }
}

/** An answer that knows of every change: it is asked for anew when somebody has made one meanwhile. */
export async function afterChanges<T>(ask: () => Promise<T>): Promise<T> {
  await allSent()
  return unlessChanged(ask)
}

/**
 * The same for a screen that is empty until then: it does not wait for the changes that are under way
 * already, since each of them is told once more when it has gone through.
 */
export async function unlessChanged<T>(ask: () => Promise<T>): Promise<T> {
  const before = begun
  const answer = await ask()
  return begun === before ? answer : afterChanges(ask)
}
