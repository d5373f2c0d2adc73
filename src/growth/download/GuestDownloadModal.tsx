/*
 * Makes one large button out of the picture, the QR code and the words, so a press anywhere on it
 * goes to the download page while a phone can scan the same spot. The X stands beside that button
 * and not inside it, since buttons can't be nested and closing must not navigate.
 */
import { X } from 'lucide-react'
import { useNavigate } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { KvModal } from '#/ui/layers/KvModal'
import { useClosedByStep } from '#/ui/layers/useClosedByStep'
import { QrCodeImage } from '#/ui/QrCodeImage'
import { buildDownloadPageNavigationPath } from './downloadPaths'
import { useDownloadPageQrUrl } from './useDownloadPageQrUrl'
import styles from './GuestDownloadModal.module.css'

interface Props {
  visible: boolean
  onClose: () => void
}

/** A picture of the app with the code that leads a phone to it. */
export default function GuestDownloadModal({ visible, onClose }: Props) {
  const locale = useLocale()
  const t = useTexts('components.downloadLanding')
  // The path is built at the press: on a phone it carries `?auto_download=1`, elsewhere it
  // doesn't.
  const navigate = useNavigate()
  useClosedByStep(visible, onClose)
  const address = useDownloadPageQrUrl(locale)
  return (
    <KvModal visible={visible} maskClosable closesOnEscape onClose={onClose}>
      <div role="dialog" aria-modal aria-label="下载 App" className={styles.box}>
        <button
          type="button"
          aria-label="下载 App"
          className={styles.picture}
          onClick={() => void navigate(buildDownloadPageNavigationPath(locale))}
        >
          <img src="/images/download_dialog.webp" alt="" width={1080} height={1867} />
          <QrCodeImage value={address} alt="App 下载页二维码" className={styles.code} />
          <span className={styles.words}>{t('downloadApp')}</span>
        </button>
        <button type="button" aria-label="关闭弹窗" className={styles.close} onClick={onClose}>
          <X size={16} aria-hidden />
        </button>
      </div>
    </KvModal>
  )
}
