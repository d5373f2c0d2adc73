/*
 * Shows the install guide as one large picture that is itself the close button, so a tap anywhere
 * on it closes the modal, as Escape does.
 */
import { KvModal } from '#/ui/layers/KvModal'
import styles from './IosInstallTip.module.css'

interface Props {
  visible: boolean
  onClose: () => void
}

/** What an iPhone asks after the download. */
export default function IosInstallTip({ visible, onClose }: Props) {
  return (
    <KvModal visible={visible} closesOnEscape onClose={onClose}>
      <button type="button" aria-label="关闭安装指引" className={styles.tip} onClick={onClose}>
        <img src="/download/ios-install-tip.png" alt="iOS 描述文件安装指引" />
      </button>
    </KvModal>
  )
}
