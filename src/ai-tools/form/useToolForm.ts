import { useEffect, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { createToolForm } from './createToolForm'

/** The same tool, loaded anew for another language, keeps what has been filled in. */
const isSameForm = (a: AiTool | null, b: AiTool | null) =>
  a === b || (idOf(a) === idOf(b) && JSON.stringify(a?.uiConfig) === JSON.stringify(b?.uiConfig))

/**
 * The form of the loaded tool: another definition starts a new one, and so does another generation
 * to start from. Its parameters fill the form as soon as there are any.
 */
export function useToolForm(tool: AiTool | null, generationId = '', earlierParameters?: unknown) {
  const start = () => ({ tool, generationId, form: createToolForm(tool?.uiConfig?.fields) })
  const [current, setCurrent] = useState(start)
  let { form } = current
  if (current.tool !== tool || current.generationId !== generationId) {
    const isSame = current.generationId === generationId && isSameForm(current.tool, tool)
    const next = isSame ? { ...current, tool } : start()
    form = next.form
    setCurrent(next)
  }
  useEffect(() => {
    if (earlierParameters) form.prefill(earlierParameters)
  }, [form, earlierParameters])
  return form
}
