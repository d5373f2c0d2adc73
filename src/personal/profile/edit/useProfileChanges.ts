import { useState } from 'react'
import { uploadFile } from '#/core/http/http'
import { resolveUploadFileUrl } from '#/core/http/resolveUploadFileUrl'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { auditText, resolveTextAuditResult } from '#/data/content-audit/textAudit'
import { syncOwnProfile } from '#/data/users/syncOwnProfile'
import { updateUser } from '#/data/users/userApi'
import { showFailure, toast } from '#/ui/feedback'
import { useProfileEditTexts } from './useProfileEditTexts'

export type ProfileText = 'nickname' | 'bio'

/**
 * Each change is saved by itself and shows everywhere at once. One runs at a time; what comes back
 * after somebody else has signed in is dropped.
 */
export function useProfileChanges() {
  const t = useProfileEditTexts()
  const publish = useTexts('publish')
  const [isSaving, during] = useBusy()
  const [isUploading, setUploading] = useState(false)

  /** Sends one field and takes it over; false when it has not been changed. */
  async function change(field: Partial<SessionUser>, own: Account, failedText: string) {
    const answer = await updateUser(own.id, field)
    if (!own.isSameUser()) return false
    if (!answer.success) {
      showFailure(answer, failedText)
      return false
    }
    const { bio } = field
    useUserStore.getState().updateUser(bio === undefined ? field : { bio, introduction: bio })
    await syncOwnProfile({ anew: true })
    return own.isSameUser()
  }

  async function saveText(name: ProfileText, given: string) {
    const text = given.trim()
    const own = account()
    if (!own) return toast.error(t('noUserId'))
    if (text) {
      const verdict = resolveTextAuditResult(await auditText({ text, source: 'publish' }))
      if (!own.isSameUser()) return
      if (!verdict.allowPublish) {
        return toast.error(verdict.auditMessage || publish('textAuditRejected'))
      }
    }
    if (!(await change({ [name]: text }, own, t('updateFailed')))) return
    toast.success(t('updateSuccess'))
    return true
  }

  async function saveAvatar(file: File) {
    const own = account()
    if (!own) return toast.error(t('noUserId'))
    const answer = await uploadFile('/files/upload', file, { category: 'image' })
    if (!own.isSameUser()) return
    const avatar = answer.success ? resolveUploadFileUrl(answer.data) : ''
    if (!avatar) return toast.error(answer.error?.message || t('avatarUploadFailed'))
    if (!(await change({ avatar }, own, t('avatarUpdateFailed')))) return
    toast.success(t('avatarUpdateSuccess'))
  }

  return {
    isSaving,
    isUploading,
    saveText: (name: ProfileText, text: string, onSaved: () => void) =>
      during(async () => {
        if (await saveText(name, text)) onSaved()
      }),
    saveAvatar: (file: File) =>
      during(async () => {
        setUploading(true)
        await saveAvatar(file)
        setUploading(false)
      }),
  }
}

type Account = NonNullable<ReturnType<typeof account>>

/** Who is signed in now, and whether they still are later on. */
function account() {
  const id = currentUserId()
  return id ? { id, isSameUser: sameUser() } : null
}
