import { useCallback, useEffect, useRef, useState } from 'react'
import { isUserEmailVerified } from '#/data/auth/isUserEmailVerified'
import { useUserStore } from '#/core/session/useUserStore'
import { useBusy } from '#/core/requests/useBusy'
import { acceptPostAgreement, getPostPermission } from '#/data/posts/publishingApi'
import { showFailure } from '#/ui/feedback'
import {
  allowsPosting,
  isPostAgreementRequired,
  refusalModeOf,
  type ReceivedPermission,
} from './postPermission'

/** What the gate shows; null while it is open. */
export type PostPermissionMode = 'loading' | 'agreement' | 'daily-limit' | 'restricted' | null

interface Gate {
  /** Whose it is; null for those who need no permission. */
  person: string | null
  record: ReceivedPermission | null
  isLoading: boolean
  isSettled: boolean
  /** Something is left to do. It stays said until the person has acknowledged it. */
  isHeld: boolean
}

const newGate = (person: string | null): Gate => ({
  person,
  record: null,
  isLoading: person !== null,
  isSettled: person === null,
  isHeld: false,
})

const withRecord = (gate: Gate, record: ReceivedPermission): Gate => ({
  ...gate,
  record,
  isHeld: gate.isHeld || isPostAgreementRequired(record, Date.now()),
})

function modeOf({ person, record, isLoading, isSettled, isHeld }: Gate): PostPermissionMode {
  if (person === null) return null
  if (!isSettled || (isLoading && !record)) return 'loading'
  // Nobody is kept from writing because the question failed; it is asked again before the post goes.
  if (!record) return null
  return isHeld ? 'agreement' : refusalModeOf(record)
}

/** Whether this person may post, and what has to be done first. `person` is null for edits and guests. */
export function usePostPermission(person: string | null, agreementFailed: string) {
  const [stored, setGate] = useState(() => newGate(person))
  let gate = stored
  if (stored.person !== person) {
    gate = newGate(person)
    setGate(gate)
  }

  const running = useRef<{ person: string; answer: Promise<ReceivedPermission | null> }>(null)
  const load = useCallback(async () => {
    if (person === null) return null
    if (running.current?.person === person) return running.current.answer
    const change = (next: (now: Gate) => Gate) =>
      setGate((now) => (now.person === person ? next(now) : now))
    const ask = async () => {
      const { success, data } = await getPostPermission()
      if (running.current !== own) return null
      running.current = null
      const record = success && data ? { ...data, receivedAt: Date.now() } : null
      change((now) => ({
        ...(record ? withRecord(now, record) : now),
        isLoading: false,
        isSettled: true,
      }))
      return record
    }
    change((now) => ({ ...now, isLoading: true }))
    const own = { person, answer: Promise.resolve().then(ask) }
    running.current = own
    return own.answer
  }, [person])

  useEffect(() => {
    void load()
    return () => {
      running.current = null
    }
  }, [load])

  const [isActing, act] = useBusy()
  const acknowledge = () =>
    act(async () => {
      const { record } = gate
      if (!record) return
      if (record.agreementAccepted !== true) {
        const answer = await acceptPostAgreement()
        if (!answer.success) return showFailure(answer, agreementFailed)
      }
      const latest = (await load()) ?? record
      setGate((now) =>
        now.person === person
          ? withRecord({ ...now, isHeld: false }, { ...latest, agreementAccepted: true })
          : now,
      )
    })

  /** The dialog that proves an address has closed, whatever came of it. */
  const afterEmail = () => {
    if (isUserEmailVerified(useUserStore.getState().user)) {
      setGate((now) => {
        const record = now.record && { ...now.record, emailBound: true, email_bound: true }
        return { ...now, record }
      })
    }
    void load()
  }

  const { record, isSettled, isHeld, isLoading } = gate
  const mayPublish = person === null || (isSettled && !isHeld && (!record || allowsPosting(record)))
  return {
    mode: modeOf(gate),
    record,
    isLoading,
    mayPublish,
    load,
    isActing,
    acknowledge,
    afterEmail,
  }
}
