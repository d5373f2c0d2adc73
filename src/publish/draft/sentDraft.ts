import { safeLocal } from '#/core/safeStorage'
import { parseDraft, type PublishDraft } from './publishDraft'

/** Longer than all that lies between the press of the button and the post. */
const LONGEST_WAY_MS = 3 * 60_000

/** Where a draft is offered to nobody; its own place is free for another post meanwhile. */
const asideKey = (key: string) => `${key}_sent`

/**
 * Puts a draft aside while its post is being sent. Returns what to call in the end, with whether the
 * post was published; if it was not, or the page is gone by then, `takeBackDraft` finds the draft.
 */
export function putDraftAside(key: string, draft: PublishDraft) {
  // An earlier one that has come back would be lost here.
  takeBackDraft(key)
  let text = ''
  const write = (sentAt: number) => {
    text = JSON.stringify({ ...draft, sentAt })
    safeLocal.set(asideKey(key), text)
  }
  const giveBack = () => write(0)
  write(Date.now())
  window.addEventListener('pagehide', giveBack)
  return (isPublished: boolean) => {
    window.removeEventListener('pagehide', giveBack)
    if (!isPublished) giveBack()
    else if (safeLocal.get(asideKey(key)) === text) safeLocal.remove(asideKey(key))
  }
}

/** Gives the draft of a post that has not gone out its place again, if that is free. */
export function takeBackDraft(key: string): boolean {
  const aside = parseDraft(safeLocal.get(asideKey(key)))
  if (!aside || safeLocal.get(key) !== null) return false
  const { sentAt = 0, ...draft } = aside
  if (Math.abs(Date.now() - sentAt) < LONGEST_WAY_MS || !safeLocal.setJson(key, draft)) return false
  safeLocal.remove(asideKey(key))
  return true
}
