import { Info } from 'lucide-react'
import { useId, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { useLayer } from '#/ui/layers/useLayer'
import styles from './CheckinRules.module.css'

/** The rules, above the button that names them: while a mouse rests on it, or after a tap. */
export function CheckinRules() {
  const t = useTexts('dailyCheckin.modal')
  const [open, setOpen] = useState(false)
  const rulesId = useId()
  const close = () => setOpen(false)
  useLayer(open, close)
  return (
    <div className={styles.whole} onBlur={close}>
      <button
        type="button"
        className={styles.trigger}
        aria-expanded={open}
        aria-describedby={rulesId}
        // Safari takes the focus from a button that is pressed, and its loss closes the rules.
        onMouseDown={(event) => event.preventDefault()}
        onClick={({ currentTarget }) => {
          currentTarget.focus()
          setOpen(!open)
        }}
      >
        <Info size={14} aria-hidden />
        {t('rulesTooltip.title')}
      </button>
      <div id={rulesId} role="tooltip" className={`${styles.rules} ${open ? styles.open : ''}`}>
        {t('rulesTooltip.content')}
      </div>
    </div>
  )
}
