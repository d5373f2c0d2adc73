import { useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { useCurrentUserId } from '#/core/session/currentUser'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import type { PostCreateRequest } from '#/data/posts/publishingApi'
import { applyPublishDraft, type PublishDraft } from './draft/publishDraft'
import { usePublishDraft } from './draft/usePublishDraft'
import { usePostPermission } from './permission/usePostPermission'
import type { PublishEntry } from './publishEntry'
import { clipCaption } from './publishForm'
import { buildPublishTagIDs, extractTagIdsFromPost } from './tags/publishTags'
import { resolveChoice } from './tags/resolveChoice'
import { usePublishOptions } from './tags/usePublishOptions'
import { useTopicTags } from './tags/useTopicTags'
import { usePublishForm } from './usePublishForm'
import { useSubmitPost } from './useSubmitPost'

/** All that the page knows and does: its form, and the roads that lead into it and out of it. */
export function usePublishing(entry: PublishEntry) {
  const locale = useLocale()
  const t = useTexts('publish')
  const common = useTexts('creation.common')
  const tabs = useTexts('community.tabs')
  const { postId, generationId, presetUrl, fromCompetition } = entry
  const signedIn = useUserStore(isSignedIn)
  const userId = useCurrentUserId()
  const [isUploading, setUploading] = useState(false)
  const [toWall, setToWall] = useState(true)

  const { form, change, ...source } = usePublishForm(entry)
  const { caption, uploadedMediaList } = form
  const options = usePublishOptions(locale, userId, fromCompetition)
  const tags = useTopicTags({ locale, userId, hotTags: options.hotTags, post: source.post })
  const { topicTags } = tags
  const postTagIds = source.post && extractTagIdsFromPost(source.post)
  const choice = resolveChoice(form, { ...options, topicTags, postTagIds, fromCompetition })

  /** Chosen, but their list did not come: kept for another day, and not published unseen. */
  const unseenTagIDs = options.lacksTags
    ? form.selectedTagIDs.filter(
        (id) => id !== choice.selectedCompetition && !choice.selectedTagIDs.includes(id),
      )
    : []
  /**
   * Changes tags, competition or visibility; `change` does for all other fields. These three depend on
   * each other (see `resolveChoice`), so what they show now is written into the form with the change:
   * a post that leaves its competition stays public.
   */
  const choose = (fields: Partial<typeof choice>) => {
    const { selectedTagIDs, selectedCompetition, visibility } = { ...choice, ...fields }
    const isCompetitionSettled = postId !== '' || fields.selectedCompetition !== undefined
    change({
      selectedTagIDs: [...unseenTagIDs, ...selectedTagIDs],
      visibility,
      ...(isCompetitionSettled && { selectedCompetition }),
    })
  }

  const permission = usePostPermission(
    signedIn && !postId ? userId || 'authenticated-user' : null,
    t('permission.agreementSubmitFailed'),
  )

  const restore = (draft: PublishDraft) => {
    const fields = applyPublishDraft(draft)
    // The media of a published post are the post's own, and what an address names was just chosen.
    const isOfOther = presetUrl !== '' && draft.presetUrl !== presetUrl
    if (postId || isOfOther) delete fields.uploadedMediaList
    change(fields)
    if (Array.isArray(draft.topicTags)) tags.join(draft.topicTags)
  }
  const draft = usePublishDraft({
    userId,
    entry,
    isReady: source.isReady && permission.mayPublish,
    isTouched: source.isTouched,
    draft: {
      ...form,
      ...choice,
      selectedTagIDs: [...unseenTagIDs, ...choice.selectedTagIDs],
      // Other tags may be hot by the time it is opened again.
      topicTags: topicTags.filter(({ id }) => choice.selectedTagIDs.includes(id)),
      ...(options.lacksCompetitions && { selectedCompetition: form.selectedCompetition ?? '' }),
      ...(postId && { editPostId: postId }),
      ...(generationId && { generationId }),
      ...(presetUrl && { presetUrl }),
    },
    restore,
  })

  const hasWallSwitch = source.toolId !== ''
  const [first] = uploadedMediaList
  const post: PostCreateRequest = {
    contentType:
      uploadedMediaList.length > 1 ? 'carousel' : first?.mediaType === 'video' ? 'video' : 'image',
    content: caption.trim(),
    ...(generationId && { generationID: generationId }),
    mediaMetadata: uploadedMediaList.map(({ fileURL, fileName, mimeType }) => ({
      fileURL,
      fileName,
      mimeType,
    })),
    tagIDs: buildPublishTagIDs(choice.selectedTagIDs, choice.selectedCompetition, ''),
    visibility: choice.visibility,
    // Nobody has agreed to show it to all where there is no switch.
    publishToGallery: toWall && (hasWallSwitch || choice.visibility === 'public'),
  }
  const awaitsCompetition =
    !options.areCompetitionsSettled &&
    Boolean(fromCompetition || form.selectedCompetition || postTagIds?.length)
  // Tags that nobody has seen yet are not published.
  const awaitsTags =
    !options.areTagsSettled &&
    form.selectedTagIDs.some((id) => !topicTags.some((tag) => tag.id === id))
  const awaited = awaitsCompetition ? tabs('competition') : awaitsTags ? t('selectTag') : ''
  const waiting = awaited && `${awaited}: ${common('loading')}`
  const submission = useSubmitPost({
    post,
    media: uploadedMediaList,
    isUploading,
    missing: source.failure || waiting || (source.isReady ? '' : common('loading')),
    postId,
    toolId: source.toolId,
    permission,
    onSend: draft.send,
  })

  return {
    isEditing: postId !== '',
    form: { ...form, ...choice },
    change,
    choose,
    setCaption(text: string) {
      change({ caption: clipCaption(text) })
      submission.forgetAudit()
      submission.setError('')
    },
    source,
    competitions: options.competitions,
    areTagsSettled: options.areTagsSettled,
    awaitsCompetition,
    /** Which list the post waits for; "" for none. */
    waiting,
    tags,
    permission,
    draft,
    submission,
    setUploading,
    wall: hasWallSwitch ? { isOn: toWall, set: setToWall } : null,
  }
}
