/*
 * Lays out the publishing form and wires its parts to one page object from usePublishing, which
 * holds the form, the media source, the permission gate, the draft and the submission. Sections
 * get values from it and report changes back through change, choose or setCaption; errors go to
 * the submission and come out in the bar at the bottom. The dialogs follow the same object, except
 * the email dialog, whose open flag lives here.
 */
import { useRef, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { ScreenState } from '#/ui/states/ScreenState'
import { CaptionRefusal } from './CaptionRefusal'
import { DraftDialog } from './draft/DraftDialog'
import { MediaSection } from './media/MediaSection'
import { PostPermissionModal } from './permission/PostPermissionModal'
import { PublishBar } from './PublishBar'
import type { PublishEntry } from './publishEntry'
import { CompetitionSection } from './tags/CompetitionSection'
import { toggleTagIdSelection } from './tags/publishTags'
import { TagSection } from './tags/TagSection'
import { VisibilitySection } from './tags/VisibilitySection'
import { usePublishing } from './usePublishing'
import styles from './PublishEditor.module.css'

/**
 * Fetched through a dynamic import, as only those who are asked for an email need it. The
 * WhenFirst around it gets the same flag as the dialog.
 */
const EmailVerificationModal = lazyLayer(
  () => import('#/auth/email-verification/EmailVerificationModal'),
)

/** `--layer-email-dialog`, above the gate that opens it. */
const EMAIL_DIALOG_LAYER = 1010

export function PublishEditor({ entry }: { entry: PublishEntry }) {
  const t = useTexts('publish')
  // The hook is called once, here, and the whole result goes on to PublishBar. A second call there
  // would give the bar a form and a submission of its own.
  const page = usePublishing(entry)
  const { form, change, choose, source, isEditing, permission, draft, submission } = page
  // Kept so that the cursor can return to the text once a refusal has been closed.
  const caption = useRef<HTMLTextAreaElement>(null)
  // Set by the permission dialog's onBindEmail, and only says whether the email dialog is up.
  const [isBindingEmail, setBindingEmail] = useState(false)
  const closeEmail = () => {
    setBindingEmail(false)
    // Runs however the dialog was closed. No result is passed on, so the permission side cannot
    // tell from this call whether an email was bound.
    permission.afterEmail()
  }
  // Drawn twice, shown once: phones have it under the media, wide windows above the caption.
  const locked = isEditing && source.isReady && (
    <p className={styles.locked}>
      {t('editMediaLocked') ?? 'Media cannot be changed while editing'}
    </p>
  )

  // A failure is looked at before readiness, so the error with its retry wins over the media. The
  // media list reports a function from old list to new, which is run on the form that change
  // passes in rather than on the list of this drawing, so that uploads ending at different times
  // need not rely on an outdated list. A chosen competition locks the visibility; the lock opens
  // when the selection is "" again.
  return (
    <div className={styles.page}>
      <MobilePageHeader title={isEditing ? (t('editTitle') ?? 'Edit') : t('title')} />
      <div className={`${styles.body} overflow-y-auto`}>
        <div className={styles.columns}>
          <div className={styles.media}>
            {source.failure ? (
              <ScreenState is="error" text={source.failure} onRetry={source.retry} />
            ) : source.isReady ? (
              <MediaSection
                items={form.uploadedMediaList}
                onChange={(changed) =>
                  change((now) => ({ uploadedMediaList: changed(now.uploadedMediaList) }))
                }
                isFixed={isEditing}
                onError={submission.setError}
                onUploadingChange={page.setUploading}
              />
            ) : (
              <ScreenState is="loading" />
            )}
            {locked}
          </div>
          <div className={styles.fields}>
            {locked}
            <textarea
              ref={caption}
              className={styles.caption}
              value={form.caption}
              maxLength={500}
              placeholder={t('captionPlaceholder')}
              aria-label={t('captionPlaceholder')}
              aria-invalid={submission.isRefused}
              disabled={!source.isReady || submission.isSubmitting || permission.isLoading}
              onChange={({ target }) => page.setCaption(target.value)}
            />
            <TagSection
              tags={page.tags}
              isLoading={!page.areTagsSettled}
              selected={form.selectedTagIDs}
              competition={form.selectedCompetition}
              onToggle={(tag) => {
                // It stays on the list as long as it is chosen.
                page.tags.join([tag])
                // The new selection is worked out from the form of this drawing. onSelect below
                // starts from the form it is handed and moves the id to the end: with a and b
                // chosen, selecting a gives b, a, without a duplicate.
                choose({ selectedTagIDs: toggleTagIdSelection(form.selectedTagIDs, tag.id) })
                // An error from before may no longer fit the new selection, so the line in the bar
                // is emptied.
                submission.setError('')
              }}
              onSelect={({ id }) =>
                change(({ selectedTagIDs }) => ({
                  selectedTagIDs: [...selectedTagIDs.filter((other) => other !== id), id],
                }))
              }
              onRemove={(id) =>
                choose({ selectedTagIDs: form.selectedTagIDs.filter((other) => other !== id) })
              }
              onError={submission.setError}
            />
            <CompetitionSection
              competitions={page.competitions}
              isAwaited={page.awaitsCompetition}
              value={form.selectedCompetition}
              onChange={(selectedCompetition) => choose({ selectedCompetition })}
              isEditing={isEditing}
            />
            <VisibilitySection
              value={form.visibility}
              onChange={(visibility) => choose({ visibility })}
              isLocked={form.selectedCompetition !== ''}
            />
          </div>
        </div>
      </div>
      <PublishBar page={page} />

      <PostPermissionModal
        mode={permission.mode}
        record={permission.record}
        isActing={permission.isActing}
        onAcknowledge={() => void permission.acknowledge()}
        onBindEmail={() => setBindingEmail(true)}
      />
      <CaptionRefusal
        message={submission.refusal}
        onClose={() => {
          // The dialog is open as long as submission.refusal has a text, so closing has to go
          // through the submission. The focus call below has no effect while the textarea is
          // disabled.
          submission.closeRefusal()
          // Nothing goes on until the text has been changed.
          caption.current?.focus()
        }}
      />
      <WhenFirst wanted={isBindingEmail} onClose={closeEmail}>
        <EmailVerificationModal
          open={isBindingEmail}
          onClose={closeEmail}
          zIndex={EMAIL_DIALOG_LAYER}
        />
      </WhenFirst>
      <DraftDialog open={draft.isOffered} onLoad={draft.load} onDiscard={draft.discard} />
    </div>
  )
}
