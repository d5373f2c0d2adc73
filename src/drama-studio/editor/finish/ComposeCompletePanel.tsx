/*
 * Shows a heading, a short text and three tiles for going back, saving or publishing. The panel
 * holds no state: a click on a tile runs the callback the caller passed for it, and whatever
 * follows is up to the caller. The texts come from the language hook, while the icons are hidden
 * from screen readers because the words beside them say the same.
 */
import { Save, Send, Undo2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import styles from './ComposeCompletePanel.module.css'

interface Props {
  onReturn: () => void
  onSave: () => void
  onPublish: () => void
}

/** Stands in place of the strip once the drama is composed. */
export function ComposeCompletePanel({ onReturn, onSave, onPublish }: Props) {
  const t = useTexts('creation.aiShortDrama.create')
  return (
    <section className={styles.panel}>
      <h2>{t('composeCompleteTitle')}</h2>
      <p>{t('composeCompleteDesc')}</p>
      <div className={styles.actions}>
        <ComposeActionTile
          icon={<Undo2 size={22} aria-hidden />}
          title={t('composeCompleteReturn')}
          description={t('composeCompleteReturnDesc')}
          onClick={onReturn}
        />
        <ComposeActionTile
          icon={<Save size={22} aria-hidden />}
          title={t('composeCompleteSave')}
          description={t('composeCompleteSaveDesc')}
          onClick={onSave}
        />
        <ComposeActionTile
          accent
          icon={<Send size={22} aria-hidden />}
          title={t('composeCompletePublish')}
          description={t('composeCompletePublishDesc')}
          onClick={onPublish}
        />
      </div>
    </section>
  )
}

interface TileProps {
  icon: ReactNode
  title: string
  description: string
  accent?: boolean
  onClick: () => void
}

/**
 * Being a const, this is not hoisted with a value, yet the panel above may use it because it is
 * read at render time, after the module has been evaluated.
 */
const ComposeActionTile = ({ icon, title, description, accent, onClick }: TileProps) => (
  <button
    type="button"
    className={`${styles.tile} ${accent ? styles.accent : ''}`}
    onClick={onClick}
  >
    {icon}
    <strong>{title}</strong>
    <span>{description}</span>
  </button>
)
