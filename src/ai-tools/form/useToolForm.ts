import { useEffect, useState } from 'react'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { createToolForm } from './createToolForm'

/**
 * The form of the loaded tool: another definition starts a new one. The parameters of an earlier
 * generation fill it as soon as there are any.
 */
export function useToolForm(tool: AiTool | null, earlierParameters?: unknown) {
  const start = () => ({ tool, form: createToolForm(tool?.uiConfig?.fields) })
  const [current, setCurrent] = useState(start)
  let { form } = current
  if (current.tool !== tool) {
    const next = start()
    form = next.form
    setCurrent(next)
  }
  useEffect(() => {
    if (earlierParameters) form.prefill(earlierParameters)
  }, [form, earlierParameters])
  return form
}
