import { useEffect, useState } from 'react'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { createToolForm } from './createToolForm'

/**
 * The form of the loaded tool: another definition starts a new one, and so does another generation
 * to start from. Its parameters fill the form as soon as there are any.
 */
export function useToolForm(tool: AiTool | null, generationId = '', earlierParameters?: unknown) {
  const start = () => ({ tool, generationId, form: createToolForm(tool?.uiConfig?.fields) })
  const [current, setCurrent] = useState(start)
  let { form } = current
  if (current.tool !== tool || current.generationId !== generationId) {
    const next = start()
    form = next.form
    setCurrent(next)
  }
  useEffect(() => {
    if (earlierParameters) form.prefill(earlierParameters)
  }, [form, earlierParameters])
  return form
}
