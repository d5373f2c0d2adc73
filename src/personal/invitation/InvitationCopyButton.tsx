import { Copy } from 'lucide-react'
import { toast } from '#/ui/feedback'
import styles from './InvitationCopyButton.module.css'

async function copy(value: string) {
  try {
    await navigator.clipboard.writeText(value)
    toast.success('复制成功')
  } catch {
    toast.error('复制失败')
  }
}

export const InvitationCopyButton = ({ value }: { value: string }) => (
  <button
    type="button"
    className={styles.copy}
    aria-label="复制"
    disabled={!value}
    onClick={() => void copy(value)}
  >
    <Copy size={14} aria-hidden />
    复制
  </button>
)
