import { useTexts } from '#/core/language/texts'
import { KvCheckbox } from '#/ui/controls/KvCheckbox'
import { KvSpin } from '#/ui/states/KvSpin'
import type { usePublishing } from './usePublishing'
import styles from './PublishBar.module.css'

/** What stays in view below the form: the works wall, what is wrong, and the way out. */
export function PublishBar({ page }: { page: ReturnType<typeof usePublishing> }) {
  const t = useTexts('publish')
  const { wall, submission, permission, isEditing, waiting } = page
  const { error, isChecking, isSubmitting } = submission
  const busyText = isChecking
    ? t('textAuditing')
    : permission.isLoading
      ? t('permission.loading')
      : isSubmitting
        ? t('publishing')
        : waiting

  return (
    <div className={styles.bar}>
      {(wall || error) && (
        <div className={styles.row}>
          {wall && (
            <label className={styles.wall}>
              <KvCheckbox checked={wall.isOn} onChange={wall.set} />
              {t('syncToWorksWall')}
            </label>
          )}
          {/* No live region: a toast or a dialog has told screen readers already. */}
          {error && <p className={`${styles.error} overflow-y-auto`}>{error}</p>}
        </div>
      )}
      {/* It can be pressed all the same: then it says what is missing. */}
      <button
        type="button"
        className={styles.publish}
        aria-disabled={!submission.canSubmit}
        aria-busy={busyText !== ''}
        onClick={() => void submission.submit()}
      >
        {busyText ? (
          <>
            <KvSpin />
            {busyText}
          </>
        ) : isEditing ? (
          (t('saveButton') ?? 'Save')
        ) : (
          t('publishButton')
        )}
      </button>
    </div>
  )
}
