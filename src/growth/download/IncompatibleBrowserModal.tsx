/*
 * Offers two ways out of a browser that doesn't serve: copying the current address to open it
 * elsewhere, or going to the download page. Both addresses carry campaign data and pass through
 * `withoutSwitch`, so a dialog forced for a trial doesn't follow the visitor.
 */
import { useNavigate } from 'react-router'
import { copyText } from '#/core/copyText'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import {
  applyStoredAttributionToUrl,
  buildCurrentUrlWithAttribution,
} from '#/data/attribution/attributedUrl'
import { KvButton } from '#/ui/controls/KvButton'
import { toast } from '#/ui/feedback'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { buildDownloadPageNavigationPath } from './downloadPaths'
import styles from './IncompatibleBrowserModal.module.css'

const ABOVE_ALL = { zIndex: 'var(--layer-browser-prompt)' }

/** The address without the switch for trying this dialog out. */
function withoutSwitch(address: string): URL {
  // Needs an absolute address: `new URL` throws on a bare path.
  const url = new URL(address)
  url.searchParams.delete('forceOemBrowser')
  return url
}

interface Props {
  visible: boolean
  onDismiss: () => void
}

export default function IncompatibleBrowserModal({ visible, onDismiss }: Props) {
  const locale = useLocale()
  const t = useTexts('components.incompatibleBrowser')
  const navigate = useNavigate()

  async function copyLink() {
    // The toast waits for the outcome, as a browser can refuse the clipboard.
    const copied = await copyText(withoutSwitch(buildCurrentUrlWithAttribution()).href)
    if (copied) toast.success(t('copySuccess'))
    else toast.error(t('copyFailed'))
  }
  function downloadApp() {
    // Dismissed first, so the caller has noted it before the page changes.
    onDismiss()
    const path = buildDownloadPageNavigationPath(locale)
    // The router takes a path within the app, so the origin is dropped. On Android
    // `/en/download?auto_download=1&utm_source=old` could remain.
    const { pathname, search } = withoutSwitch(applyStoredAttributionToUrl(path))
    void navigate(pathname + search)
  }

  return (
    <KvModal visible={visible} onClose={onDismiss} style={ABOVE_ALL}>
      <DialogCard
        title={t('title')}
        onClose={onDismiss}
        className={styles.card}
        buttons={
          <>
            <KvButton onClick={() => void copyLink()}>{t('copyLink')}</KvButton>
            <KvButton look="primary" className={styles.main} onClick={downloadApp}>
              {t('downloadApp')}
            </KvButton>
          </>
        }
      >
        <p className={styles.text}>{t('description')}</p>
      </DialogCard>
    </KvModal>
  )
}
