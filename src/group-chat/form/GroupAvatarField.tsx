import { ImageUp } from 'lucide-react'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { GroupChatLabels } from '../groupChatLabels'
import FileUpload from '#/ui/controls/FileUpload'
import { toast } from '#/ui/feedback'
import { KvSpin } from '#/ui/states/KvSpin'
import type { useGroupForm } from './useGroupForm'
import styles from './GroupFields.module.css'

interface Props {
  form: ReturnType<typeof useGroupForm>
  labels: GroupChatLabels
  locale: string
}

/** The round picture of a group, which a press replaces. */
export function GroupAvatarField({ form, labels, locale }: Props) {
  const { fields, change, isSending, setIsUploading } = form
  const sayWhy = (message: string) => toast.error(message || labels.avatarUploadFailed)
  return (
    <FileUpload
      className={styles.avatar}
      ariaLabel={labels.groupInfo}
      accept="image/jpeg,image/png,image/webp"
      category="image"
      locale={locale}
      disabled={isSending}
      onUploadingChange={setIsUploading}
      onUploadSuccess={({ fileURL = '' }) => change({ avatarUrl: fileURL })}
      onUploadError={sayWhy}
      onValidationError={sayWhy}
    >
      {({ isUploading }) => {
        if (isUploading) return <KvSpin size={20} />
        if (fields.avatarUrl) return <img src={formatUrl(fields.avatarUrl)} alt="" />
        return <ImageUp size={20} aria-hidden />
      }}
    </FileUpload>
  )
}
