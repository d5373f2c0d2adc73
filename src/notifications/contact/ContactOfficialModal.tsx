/*
 * Shows a dialog with up to three ways to get in touch: joining the official group chat inside the
 * app, and two outside links. The links close the dialog as they open a new tab. Joining goes
 * through useJoinOfficialGroupChat, whose joining flag locks the dialog until there is an answer.
 */
import { Megaphone, MessagesSquare, UsersRound, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { settings } from '#/core/settings'
import { useTexts } from '#/core/language/texts'
import { CONTACT_OFFICIAL_FLOATING_BUTTON_SRC } from '#/header/ContactOfficialHeaderButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import { useClosedByStep } from '#/ui/layers/useClosedByStep'
import { KvSpin } from '#/ui/states/KvSpin'
import { useJoinOfficialGroupChat } from './useJoinOfficialGroupChat'
import styles from './ContactOfficialModal.module.css'

interface Props {
  visible: boolean
  onClose: () => void
  locale: string
}

/** The ways to the people behind the product. */
export default function ContactOfficialModal({ visible, onClose, locale }: Props) {
  const t = useTexts('components.contactOfficial', locale)
  const { joining, joinOfficialGroup } = useJoinOfficialGroupChat(locale)

  // While joining, undefined goes to both KvModal and useClosedByStep, so neither of them has a
  // handler that could close the dialog under a running request.
  const close = joining ? undefined : onClose
  useClosedByStep(visible, close)

  // An address that is empty in the settings leaves its row out. The labels serve as keys below,
  // so they have to differ from each other.
  const outside = [
    { href: settings.contactCommunityUrl, icon: UsersRound, label: t('userCommunity') },
    { href: settings.contactChannelUrl, icon: Megaphone, label: t('officialChannel') },
  ]
  // The join button hands over onClose itself rather than close, which is undefined by the time
  // the hook wants to shut the dialog. The confirm button uses onClose too and therefore needs its
  // own disabled state while joining.
  return (
    <KvModal visible={visible} maskClosable closesOnEscape onClose={close}>
      <DialogCard role="dialog" aria-modal aria-label={t('title')} className={styles.card}>
        <header className={styles.header}>
          <div>
            <h2 className={styles.title}>{t('title')}</h2>
            <p className={styles.subtitle}>{t('subtitle')}</p>
          </div>
          <img
            src={CONTACT_OFFICIAL_FLOATING_BUTTON_SRC}
            alt={t('illustrationAlt')}
            width={88}
            height={88}
          />
        </header>
        <button
          type="button"
          className={styles.row}
          disabled={joining}
          onClick={() => void joinOfficialGroup({ onBeforeJoin: onClose })}
        >
          <Way icon={MessagesSquare} label={t('officialGroupChat')} tag={t('tagInSite')}>
            {joining && <KvSpin size={14} />}
            {t('joinNow')}
          </Way>
        </button>
        {outside.map(
          ({ href, icon, label }) =>
            href && (
              <a
                key={label}
                href={href}
                target="_blank"
                rel="noopener noreferrer"
                className={styles.row}
                onClick={onClose}
              >
                <Way icon={icon} label={label} tag={t('tagTelegram')}>
                  {t('goNow')}
                </Way>
              </a>
            ),
        )}
        <KvButton look="primary" className={styles.confirm} disabled={joining} onClick={onClose}>
          {t('confirm')}
        </KvButton>
      </DialogCard>
    </KvModal>
  )
}

/**
 * The content of one row, whether a button or a link surrounds it.
 */
interface WayProps {
  icon: LucideIcon
  label: string
  tag: string
  /** What a press does. */
  children: ReactNode
}

/**
 * The icon is renamed to Icon because JSX takes a lower-case name for an HTML tag. The fragment
 * adds no element of its own, so these parts are direct children of the row and are laid out by
 * its styles.
 */
function Way({ icon: Icon, label, tag, children }: WayProps) {
  return (
    <>
      <Icon size={20} aria-hidden className={styles.icon} />
      {label}
      <span className={styles.tag}>{tag}</span>
      <span className={styles.action}>{children}</span>
    </>
  )
}
