import { Copy, Trash2 } from 'lucide-react'
import { useId } from 'react'
import { copyText } from '#/core/copyText'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { getGroupChatLabels } from '../groupChatLabels'
import { KvButton } from '#/ui/controls/KvButton'
import { confirm, showFailure, toast } from '#/ui/feedback'
import { GroupFields } from './GroupFields'
import { GroupFormPage } from './GroupFormPage'
import { useGroupForm } from './useGroupForm'
import styles from './GroupFields.module.css'

interface Props {
  /** With everything that is known of it: what is missing here would be stored as empty. */
  group: GroupChat
  locale: string
  onBack: () => void
  onSaved: (group: GroupChat) => void
  onDissolved: () => void
}

/** Where the owner changes the group, or ends it. */
export default function GroupChatEditPanel({ group, locale, onBack, onSaved, onDissolved }: Props) {
  const labels = getGroupChatLabels(locale)
  const form = useGroupForm(labels, group)
  const formId = useId()
  const isNameLocked = group.nameChangedThisWeek === true

  const save = () =>
    form.submit({
      send: (fields) => groupChatApi.updateGroupChat(group.id, fields),
      failed: labels.operationFailed,
      onSent: (saved) => {
        toast.success(labels.saveSuccess)
        onSaved(saved)
      },
    })

  const dissolve = async () => {
    const agreed = await confirm({
      title: labels.dissolveConfirmTitle,
      content: labels.dissolveConfirmDescription,
      okText: labels.dissolveConfirmOk,
      cancelText: labels.cancel,
      danger: true,
      action: async () => {
        const answer = await groupChatApi.dissolveGroupChat(group.id)
        showFailure(answer, labels.operationFailed)
        return answer.success
      },
    })
    if (!agreed) return
    toast.success(labels.dissolveSuccess)
    onDissolved()
  }

  const copyNumber = async (number: string) => {
    if (await copyText(number)) toast.success(labels.groupNumberCopied)
    else toast.error(labels.operationFailed)
  }

  const page = { locale, form, formId, onBack }
  return (
    <GroupFormPage {...page} title={labels.editPageTitle} action={labels.save}>
      <form
        id={formId}
        className={styles.fields}
        onSubmit={(event) => {
          event.preventDefault()
          save()
        }}
      >
        {group.groupNumber && (
          <div className={styles.number}>
            {labels.groupNumber}
            <strong>{group.groupNumber}</strong>
            <button
              type="button"
              aria-label={labels.copyGroupNumber}
              onClick={() => void copyNumber(group.groupNumber!)}
            >
              <Copy size={16} aria-hidden />
            </button>
          </div>
        )}
        <GroupFields
          form={form}
          labels={labels}
          locale={locale}
          isNameLocked={isNameLocked}
          nameHint={[
            labels.nameChangeLimit,
            ...(isNameLocked ? [labels.nameChangedThisWeek] : []),
          ].join(' / ')}
        />
        <KvButton className={styles.dissolve} onClick={() => void dissolve()}>
          <Trash2 size={16} aria-hidden />
          {labels.dissolveGroup}
        </KvButton>
      </form>
    </GroupFormPage>
  )
}
