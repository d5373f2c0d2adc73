/*
 * Asks for a project name in a sheet, starting from the first recommendation. The outer component
 * passes visibility and closing to the sheet, while the form inside keeps the text being edited.
 * Typing and clicking a recommendation both go through the same cutting step, and submitting hands
 * the trimmed text to the caller.
 */
import { useId, useState } from 'react'
import { cutText } from '#/core/format/cutText'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { Sheet } from '#/ui/layers/Sheet'
import styles from './SaveProjectDrawer.module.css'

/**
 * Shared by the input's limit, the cutting step and the counter, so that the three agree.
 */
const LONGEST_NAME = 30

interface FormProps {
  /** The first one stands in the field at first. */
  recommendedNames: readonly string[]
  onClose: () => void
  onConfirm: (name: string) => void
}

/** Asks for the project's name. The caller closes it. */
export function SaveProjectDrawer({ visible, ...form }: FormProps & { visible: boolean }) {
  const t = useTexts('creation.aiShortDrama.create')
  return (
    <Sheet
      open={visible}
      onClose={form.onClose}
      title={t('saveDrawerTitle')}
      className={styles.drawer}
    >
      <NameForm {...form} />
    </Sheet>
  )
}

function NameForm({ recommendedNames, onClose, onConfirm }: FormProps) {
  const t = useTexts('creation.aiShortDrama.create')
  const fieldId = useId()
  // Read at mount only: recommendations that arrive later change the buttons, not the text in the
  // field.
  const [name, setName] = useState(recommendedNames[0] ?? '')
  // The input's maxLength restrains typing but not values set by code, so recommended names need
  // this cut too.
  const change = (text: string) => setName(cutText(text, LONGEST_NAME))
  return (
    <form
      className={styles.form}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load a page.
        event.preventDefault()
        onConfirm(name.trim())
      }}
    >
      <p className={styles.intro}>{t('saveDrawerDesc')}</p>
      <label htmlFor={fieldId}>{t('saveDrawerNameLabel')}</label>
      <div className={styles.field}>
        <input
          id={fieldId}
          value={name}
          placeholder={t('saveDrawerNamePlaceholder')}
          maxLength={LONGEST_NAME}
          autoComplete="off"
          enterKeyHint="done"
          onChange={({ target }) => change(target.value)}
        />
        <span>
          {name.length}/{LONGEST_NAME}
        </span>
      </div>
      <p>{t('saveDrawerRecommendLabel')}</p>
      <div className={styles.names}>
        {recommendedNames.map((recommended) => (
          <button key={recommended} type="button" onClick={() => change(recommended)}>
            {recommended}
          </button>
        ))}
      </div>
      <div className={styles.buttons}>
        <KvButton className={styles.cancel} onClick={onClose}>
          {t('saveDrawerCancel')}
        </KvButton>
        <KvButton type="submit" look="primary" className={styles.confirm}>
          {t('saveDrawerConfirm')}
        </KvButton>
      </div>
    </form>
  )
}
