import { X } from 'lucide-react'
import { useId, useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { useTexts } from '#/core/language/texts'
import { buildDownloadPageNavigationPath } from '#/growth/download/downloadPaths'
import { useDownloadPageQrUrl } from '#/growth/download/useDownloadPageQrUrl'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { KvModal } from '#/ui/layers/KvModal'
import { QrCodeImage } from '#/ui/QrCodeImage'
import { useIsPwaStandalone } from '#/ui/useIsPwaStandalone'
import styles from './PersonalDownloadCard.module.css'

/** The way to the app, for those who are not in it yet. */
export function PersonalDownloadCard() {
  const isInstalled = useIsPwaStandalone()
  return isInstalled === false && !isNativeShell() && <Card />
}

/** "This · and that": a line that is too short for both ends at the dot. */
function TwoThoughts({ text }: { text: string }) {
  const [first, dot = '', second] = text.split(/( ?[·・] ?)/)
  return (
    <>
      <span className={styles.thought}>{first + dot.trimEnd()}</span>
      {dot.endsWith(' ') && ' '}
      <span className={styles.thought}>{second}</span>
    </>
  )
}

function Card() {
  const locale = useLocale()
  const t = useTexts('components.downloadBanner')
  const common = useTexts('creation.common')
  const address = useDownloadPageQrUrl(locale)
  const { startNav } = useNavigationTransition()
  const [isOpen, setOpen] = useState(false)
  const titleId = useId()
  const close = () => setOpen(false)

  return (
    <section className={styles.card}>
      <QrCodeImage value={address} alt={t('qrAlt')} className={styles.code} />
      <div className={styles.words}>
        <button type="button" className={styles.title} onClick={() => setOpen(true)}>
          <TwoThoughts text={t('title')} />
        </button>
        <p className={styles.subtitle}>{t('subtitle')}</p>
      </div>
      <button
        type="button"
        className={styles.download}
        onClick={() => startNav(buildDownloadPageNavigationPath(locale))}
      >
        {t('download')}
      </button>
      <KvModal visible={isOpen} maskClosable closesOnEscape onClose={close}>
        {isOpen && (
          <div className={styles.dialog} role="dialog" aria-modal aria-labelledby={titleId}>
            <div className={styles.box}>
              <QrCodeImage
                value={address}
                resolution={480}
                alt={t('qrAlt')}
                className={styles.large}
              />
              <p id={titleId}>
                <TwoThoughts text={t('qrModalTitle')} />
              </p>
            </div>
            <button
              type="button"
              className={styles.close}
              aria-label={common('close')}
              onClick={close}
            >
              <X size={20} aria-hidden />
            </button>
          </div>
        )}
      </KvModal>
    </section>
  )
}
