import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { idOf } from '#/core/normalizeIdText'
import { useAnswer } from '#/core/requests/useAnswer'
import type { AiTool } from '#/data/ai-tools/toolTypes'
import { getAiGenerationById } from '#/data/generations/aiGenerationApi'
import { useWhenLeft } from '#/navigation/handoff/useWhenLeft'
import { createToolForm } from './createToolForm'
import { formAt, leaveForm, type BegunForm } from './leftForms'

/** The same tool, loaded anew, keeps what has been filled in; another definition starts a new form. */
function goOnWith(tool: AiTool, before: BegunForm): BegunForm {
  const isSameTool = !before.tool || idOf(before.tool) === idOf(tool)
  const [known, now] = [before.tool, tool].map((one) => one && JSON.stringify(one.uiConfig))
  if (isSameTool && known === now) return { ...before, tool }
  const form = createToolForm(tool.uiConfig?.fields)
  // The switch belongs to the page, and so does what is folded.
  const { publishToGallery, isBasicOpen, isAdvancedOpen } = before.form.getState()
  form.setState({ publishToGallery, isBasicOpen, isAdvancedOpen })
  return { ...before, tool, form, isFirst: before.isFirst && isSameTool }
}

/**
 * The form of the loaded tool. What an earlier generation was made with fills it as soon as that is
 * known; another tool that is chosen on the page starts from its defaults. Who comes back to the page
 * by a step in the history finds the form as they left it.
 */
export function useToolForm(tool: AiTool | null, generationId = '') {
  const { key: entry } = useLocation()
  const [stored, setStored] = useState(() => formAt(entry))
  let begun = stored
  if (tool && stored.tool !== tool) {
    begun = goOnWith(tool, stored)
    setStored(begun)
  }
  const { form, isFirst } = begun

  const earlier = useAnswer(
    () => getAiGenerationById(generationId),
    (isFirst && generationId) || null,
  ).data?.generationParameters
  useEffect(() => {
    if (earlier) form.prefill(earlier)
  }, [form, earlier])

  useWhenLeft(() => leaveForm(entry, begun))
  return form
}
