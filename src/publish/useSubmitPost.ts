import { useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { CANCELLED, failure, type ApiResponse } from '#/core/http/apiResponse'
import { localePath, useLocale } from '#/core/language/locale'
import { sameOwner, sameUser } from '#/core/session/currentUser'
import { useSignInGate } from '#/core/session/useSignInGate'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useIsHere } from '#/core/useIsHere'
import { auditText, resolveTextAuditResult } from '#/data/content-audit/textAudit'
import { announceMark } from '#/data/engagement/markChanges'
import { createPost, updatePost, type PostCreateRequest } from '#/data/posts/publishingApi'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { forgetLeft } from '#/navigation/handoff/useReturn'
import { toast } from '#/ui/feedback'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { isModerationRefused, refusalOf } from './media/publishMedia'
import { allowsPosting } from './permission/postPermission'
import type { usePostPermission } from './permission/usePostPermission'
import { sendPost } from './sendPost'

type AuditState = 'idle' | 'checking' | 'passed' | 'unaudited' | 'rejected'

interface Options {
  post: Omit<PostCreateRequest, 'auditStatus' | 'auditMessage'>
  media: MediaUploadItem[]
  isUploading: boolean
  /** What the page still waits for, or waits for in vain; "" for nothing. */
  missing: string
  /** The post that is edited; "" for a new one. */
  postId: string
  toolId: string
  permission: ReturnType<typeof usePostPermission>
  /** Called when the post is sent. Returns what to call in the end, with whether it was published. */
  onSend: () => (isPublished: boolean) => void
}

/** Sends the post once: after the check of its text and of the person's permission. */
export function useSubmitPost({
  post,
  media,
  isUploading,
  missing,
  postId,
  toolId,
  permission,
  onSend,
}: Options) {
  const locale = useLocale()
  const t = useTexts('publish')
  const navigate = useNavigate()
  const signedIn = useSignInGate()
  const [isSubmitting, setSubmitting] = useState(false)
  const isBusy = useRef(false)
  const [audit, setAudit] = useState<AuditState>('idle')
  const [error, setError] = useState('')
  const [refusal, setRefusal] = useState('')
  const isHere = useIsHere()
  // Once the user has signed in, the request to do so goes.
  useEffect(
    () =>
      useUserStore.subscribe((now, before) => {
        if (isSignedIn(now) && !isSignedIn(before)) setError('')
      }),
    [],
  )
  // So does what a press had to wait for.
  useEffect(() => {
    if (missing) return () => setError((now) => (now === missing ? '' : now))
  }, [missing])

  /** Why the post can't go out yet; "" when it can. */
  function obstacle(): string {
    const refused = media.find(({ moderationStatus }) => isModerationRefused(moderationStatus))
    if (refused) return refusalOf(refused)
    if (media.some(({ moderationStatus }) => moderationStatus === 'pending')) {
      return '媒体正在审核中，请稍后再发布'
    }
    if (audit === 'rejected') return error || t('textAuditRejected')
    if (audit === 'checking') return t('textAuditing')
    if (isUploading) return t('uploading')
    if (missing) return missing
    if (!media.some(({ fileURL }) => fileURL)) return t('errors.addImageFirst')
    return permission.isLoading || !permission.mayPublish ? t('permission.loading') : ''
  }

  const fail = (message: string) => {
    setError(message)
    toast.error(message)
    return false
  }

  /** The verdict that goes along with the post; null when the text has to be changed. */
  async function auditCaption(text: string, isSameOwner: () => boolean) {
    setAudit('checking')
    const answer = await auditText({ text, source: 'publish' }).catch(() => null)
    const { allowPublish, auditStatus, auditMessage } = resolveTextAuditResult(answer)
    if (!allowPublish || auditStatus === 'rejected') {
      const message = auditMessage || t('textAuditRejected')
      setAudit('rejected')
      setError(message)
      setRefusal(message)
      if (!isHere() && isSameOwner()) toast.error(message)
      return null
    }
    setAudit(auditStatus)
    return { auditStatus, ...(auditMessage && { auditMessage }) }
  }

  async function send(isSameOwner: () => boolean): Promise<boolean> {
    const isSameUser = sameUser()
    const failed = t('errors.publishFailed')
    const verdict = post.content ? await auditCaption(post.content, isSameOwner) : {}
    if (!verdict) return false

    const publish = async (): Promise<ApiResponse> => {
      const record = postId ? null : await permission.load()
      if (record && !allowsPosting(record)) return failure(CANCELLED, '')
      // Another user may have signed in since: nothing is published in their name.
      if (!isSameUser()) return failure(401, failed)
      if (postId) return updatePost(postId, { ...post, ...verdict })
      execGTagEvent('post', { toolID: toolId || undefined })
      return createPost({ ...post, ...verdict })
    }
    const answer = await (postId ? publish() : sendPost(post, publish))
    // Another user reads nothing of this post, neither its success nor its failure.
    if (!isSameOwner()) return answer.success
    // On this page the gate tells why.
    if (answer.error?.code === CANCELLED && isHere()) return false
    if (!answer.success) return fail(answer.error?.message || failed)
    forgetLeft('own works')
    if (postId) {
      const { content, visibility } = post
      announceMark({ kind: 'edit', id: postId, content, isPublic: visibility === 'public' })
    }
    if (isHere()) void navigate(localePath(locale, '/personal'))
    return true
  }

  async function submit() {
    if (isBusy.current || !signedIn()) return
    const reason = obstacle()
    if (reason) return void fail(reason)
    isBusy.current = true
    setSubmitting(true)
    setError('')
    const isSameOwner = sameOwner()
    const settle = onSend()
    const isSent = await send(isSameOwner).catch((thrown: unknown) => {
      console.error(thrown)
      return fail(t('errors.publishFailed'))
    })
    settle(isSent)
    // The page is on its way out: a second press would post twice.
    if (isSent) {
      if (isSameOwner()) toast.success(t('publishSuccess') ?? t('publishButton'))
      return
    }
    isBusy.current = false
    setSubmitting(false)
  }

  return {
    submit,
    isSubmitting,
    isChecking: audit === 'checking',
    isRefused: audit === 'rejected',
    canSubmit: !isSubmitting && !obstacle(),
    error,
    setError,
    /** Why the text was refused, until it has been read. */
    refusal,
    closeRefusal: () => setRefusal(''),
    /** The text has changed: nothing is known about it any more. */
    forgetAudit: () => setAudit('idle'),
  }
}
