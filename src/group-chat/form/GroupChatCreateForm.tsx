import { useEffect, useEffectEvent } from 'react'
import { useUserStore } from '#/core/session/useUserStore'
import { useIsHere } from '#/core/useIsHere'
import { isUserEmailVerified } from '#/data/auth/isUserEmailVerified'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { getGroupChatLabels } from '../groupChatLabels'
import { toast } from '#/ui/feedback'
import { GroupFields } from './GroupFields'
import { GroupFormPage } from './GroupFormPage'
import { useGroupForm } from './useGroupForm'
import styles from './GroupFields.module.css'

interface Props {
  locale: string
  /** Stands in a dialog, which has the title and the buttons. */
  embedded?: boolean
  /** By this id a button outside the form sends it. */
  formId?: string
  onSubmittingChange?: (submitting: boolean) => void
  onCancel: () => void
  /** `isAwaited`: the form is still there. */
  onCreated: (group: GroupChat, isAwaited: boolean) => void
  onBindEmailRequired: () => void
}

/** What a new group needs to know. */
export default function GroupChatCreateForm({ locale, embedded = false, ...props }: Props) {
  const { formId = 'create-group-chat-form', onCreated } = props
  const labels = getGroupChatLabels(locale)
  const form = useGroupForm(labels)
  const isHere = useIsHere()

  const tellSubmitting = useEffectEvent((submitting: boolean) =>
    props.onSubmittingChange?.(submitting),
  )
  useEffect(() => {
    tellSubmitting(form.isSending)
    return () => tellSubmitting(false)
  }, [form.isSending])

  const create = () => {
    if (form.isUploading) return
    if (!isUserEmailVerified(useUserStore.getState().user)) {
      toast.warning(labels.bindEmailRequired!)
      return props.onBindEmailRequired()
    }
    form.submit({
      send: groupChatApi.createGroupChat,
      failed: labels.createFailed,
      onSent: (group) => {
        toast.success(labels.createSuccess)
        onCreated(group, isHere())
      },
    })
  }
  const page = { locale, form, formId, embedded, onBack: props.onCancel }
  return (
    <GroupFormPage {...page} title={labels.createPageTitle} action={labels.createAction}>
      <form
        id={formId}
        className={styles.fields}
        onSubmit={(event) => {
          event.preventDefault()
          create()
        }}
      >
        <GroupFields form={form} labels={labels} locale={locale} />
      </form>
    </GroupFormPage>
  )
}
