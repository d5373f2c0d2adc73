/*
 * Shows a notice with a title, a text and two buttons, one worded and one with a cross. Both
 * buttons call the same callback, which the modal also gets for its mask and the Escape key.
 * Visibility belongs to the caller, so the notice stays until the caller hides it.
 */
import { X } from 'lucide-react'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './MultiRoleNoticeModal.module.css'

interface Props {
  visible: boolean
  title: string
  desc: string
  okLabel: string
  onClose: () => void
}

/** Says that a voice goes with a single character only. */
export const MultiRoleNoticeModal = ({ visible, title, desc, okLabel, onClose }: Props) => (
  <KvModal visible={visible} maskClosable closesOnEscape onClose={onClose}>
    <DialogCard title={title} className={styles.card}>
      <p className={styles.words}>{desc}</p>
      <button type="button" className={styles.ok} onClick={onClose}>
        {okLabel}
      </button>
      <button type="button" className={styles.close} aria-label="close" onClick={onClose}>
        <X size={14} aria-hidden />
      </button>
    </DialogCard>
  </KvModal>
)
