import { useUserStore } from '#/core/session/useUserStore'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { createToolForm, type ToolForm } from './createToolForm'
import { isMediaField } from './values/fieldRules'

/** What somebody has begun to fill in. */
export interface BegunForm {
  /** Null until it has come. */
  tool: AiTool | null
  form: ToolForm
  /** For the tool that the page was opened with, not for another that was chosen there. */
  isFirst: boolean
}

const MOST_FORMS = 8

/**
 * By entry of the history, the latest last. Not with `useLeaving`: what that keeps is gone after five
 * minutes, and people wait longer for what they have made before they come back and change it.
 */
const left = new Map<string, BegunForm>()

// After a logout, and when somebody else signs in.
useUserStore.subscribe((now, before) => {
  if (now.takeovers !== before.takeovers) left.clear()
})

/** The form as it was left there, or a new one. */
export const formAt = (entry: string): BegunForm =>
  left.get(entry) ?? { tool: null, form: createToolForm([]), isFirst: true }

/** Keeps the form for a step back, or forward. */
export function leaveForm(entry: string, begun: BegunForm) {
  // Its sizes were set with these files in view.
  const { fields } = begun.form.getState()
  begun.form.setState({ earlierMedia: fields.filter(isMediaField).map(({ key }) => key) })
  left.delete(entry)
  left.set(entry, begun)
  const [oldest = ''] = left.keys()
  if (left.size > MOST_FORMS) left.delete(oldest)
}
