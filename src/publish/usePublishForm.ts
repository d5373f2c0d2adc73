import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { getAiGenerationById } from '#/data/generations/aiGenerationApi'
import { mapGenerationToUploadItem } from '#/data/generations/generationResults'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { getPostById } from '#/data/posts/postApi'
import { toast } from '#/ui/feedback'
import type { PublishEntry } from './publishEntry'
import { formOf, newForm, type PublishForm } from './publishForm'

type Fields = Partial<PublishForm>

/** The form, filled with what the page was opened for: a post, a generation or a ready picture. */
export function usePublishForm(entry: PublishEntry) {
  const t = useTexts('publish')
  const { postId, generationId, presetUrl } = entry
  const [{ form, start }, setForm] = useState(() => {
    const form = newForm(entry)
    return { form, start: form }
  })
  const change = useCallback((fields: Fields | ((now: PublishForm) => Fields)) => {
    setForm(({ form: now, start }) => {
      const changed = typeof fields === 'function' ? fields(now) : fields
      return { form: { ...now, ...changed }, start }
    })
  }, [])
  /** What comes by itself is no change of the person's. */
  const fill = (fill: (now: PublishForm) => PublishForm) =>
    setForm(({ form: now, start }) => {
      const form = fill(now)
      return { form, start: now === start ? form : start }
    })

  const post = useAnswer(() => getPostById(postId), postId || null)
  const saved = useMemo(() => post.data && formOf(post.data), [post.data])
  const failure = post.error
    ? (t('loadPostFailed') ?? 'Failed to load post')
    : saved && !saved.uploadedMediaList.length
      ? (t('noPostMedia') ?? 'Post has no media')
      : ''
  const [isReady, setReady] = useState(!postId)
  const showPost = useEffectEvent((saved: PublishForm) => {
    fill(() => saved)
    setReady(true)
  })
  useEffect(() => {
    if (failure) toast.error(failure)
    else if (saved) showPost(saved)
  }, [failure, saved])

  const asked = !postId && !presetUrl && generationId
  const answer = useAnswer(() => getAiGenerationById(generationId), asked || null)
  const generation = (answer.data as { data?: AiGeneration } | null)?.data ?? answer.data
  const showResult = useEffectEvent((generation: AiGeneration) => {
    const item = mapGenerationToUploadItem(generation)
    // A draft or an upload that came sooner stays.
    fill((now) =>
      item && !now.uploadedMediaList.length ? { ...now, uploadedMediaList: [item] } : now,
    )
  })
  useEffect(() => {
    if (generation) showResult(generation)
  }, [generation])

  return {
    form,
    change,
    isReady,
    isTouched: form !== start,
    post: post.data,
    /** Why there is nothing to edit. */
    failure,
    retry: post.reload,
    toolId: normalizeIdText(generation?.toolId) || entry.toolId,
  }
}
