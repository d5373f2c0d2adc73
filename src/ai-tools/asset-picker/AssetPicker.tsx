/*
 * Joins an upload area, a library where there is one, and a button that confirms the choice. A
 * file goes through beforeUpload first, which may hold it back for want of room or until a
 * question about its shape is answered. After that the upload control reports start, success or
 * failure to the picker, which also holds what is chosen. With a library the person still
 * confirms; without one the finished upload is itself the choice.
 */
import type { MediaKind } from '#/core/mediaTypes'
import { useTexts } from '#/core/language/texts'
import type { FileRecord } from '#/data/files/fileTypes'
import FileUpload from '#/ui/controls/FileUpload'
import { KvButton } from '#/ui/controls/KvButton'
import { matchesAccept } from '#/ui/controls/matchesAccept'
import { AssetAspectRatioWarning } from './AssetAspectRatioWarning'
import { AssetLibrary } from './AssetLibrary'
import { defaultMaxSizeMb } from './assetLimits'
import type { AssetKind } from './assetTiles'
import { AssetUploadFace } from './AssetUploadFace'
import type { AssetPickerProps } from './pickerProps'
import { processingText } from './processingText'
import { useAspectRatioQuestion } from './useAspectRatioQuestion'
import { useAssetPicker } from './useAssetPicker'
import type { FieldFiles } from './useFieldFiles'
import styles from './AssetPicker.module.css'

const accepted: Record<MediaKind, string[]> = {
  image: ['image/jpeg', 'image/png', 'image/webp'],
  video: ['video/mp4'],
  audio: ['audio/mpeg', 'audio/wav', 'audio/x-wav', 'audio/mp4', 'audio/ogg'],
}

/** Each opening of the sheet around it begins with a new one. */
export function AssetPicker(props: AssetPickerProps & { field: FieldFiles }) {
  const { open, mediaTypes = ['image'], disabled, currentLocale = 'zh-hans' } = props
  const t = useTexts('creation.aiTool', currentLocale)
  // The first type decides on the kind and on the question about shape. With image and video
  // together the kind is image, and an empty list counts as image too.
  const first = mediaTypes[0] ?? 'image'
  const kind: AssetKind = first === 'video' ? 'video' : 'image'
  // A library needs exactly one type, image or video. Image and video together, or audio alone,
  // leave only the upload.
  const isLibrary = mediaTypes.length === 1 && first !== 'audio'
  const picker = useAssetPicker({ ...props, currentLocale }, isLibrary, kind)
  const question = useAspectRatioQuestion(open, first)
  const maxSizeMb = props.maxSizeMb ?? defaultMaxSizeMb(mediaTypes)
  const accept = mediaTypes.flatMap((type) => accepted[type]).join(',')
  // Applies the same types and size that the control below is given, so both must be changed
  // together. A limit of 10 MB lets through files up to and including 10 * 1024 * 1024 = 10485760
  // bytes.
  const isAccepted = (file: File) =>
    matchesAccept(file, accept) && file.size <= maxSizeMb * 1024 * 1024

  // One chosen asset that is still being processed holds up the whole choice: the first such one
  // gives the button its text and disables it.
  const busy = picker.chosen.find(({ processingStatus }) => processingStatus)
  const confirmText = busy
    ? processingText(busy, t, true)
    : t(picker.chosen.length ? 'confirmSelect' : 'pleaseSelectAsset')
  return (
    <div className={styles.picker}>
      <FileUpload<FileRecord>
        className={`${styles.upload} ${isLibrary ? '' : styles.only}`}
        ariaLabel={t('uploadLocalAsset')}
        holdsButtons
        accept={accept}
        maxSizeMb={maxSizeMb}
        disabled={disabled}
        allowConcurrentUpload={isLibrary}
        category={kind}
        endpoint={props.endpoint}
        locale={currentLocale}
        beforeUpload={async (files) => {
          // Where an upload is the choice, there must be room for it.
          if (!isLibrary && picker.isFull) {
            // Says why nothing happens, since returning false stops the upload without a word.
            picker.sayFull()
            return false
          }
          // Whatever the control refuses anyway needs no question about its shape.
          const [file] = files
          // A refused file gets true, which hands it on to the control and its own error message.
          // For an accepted file the result is that of the question, which may have to wait for
          // the person.
          return (file && !isAccepted(file)) || question.mayUpload(files)
        }}
        onUploadStart={picker.startUpload}
        onUploadSuccess={picker.endUpload}
        onUploadError={picker.failUpload}
        onValidationError={picker.fail}
      >
        {({ openFileDialog, isUploading }) => (
          <>
            <AssetUploadFace
              locale={currentLocale}
              mediaTypes={mediaTypes}
              fileTypes={props.fileTypes}
              maxSizeMb={maxSizeMb}
              error={picker.uploadError}
              disabled={disabled}
              busy={isUploading && !isLibrary}
              onBrowse={() => {
                // The caller hears of it before the file dialog opens.
                props.onImagePicker?.()
                openFileDialog()
              }}
            />
            {open && question.isAsked && (
              <AssetAspectRatioWarning
                locale={currentLocale}
                onContinue={() => question.answer(true)}
                onClose={() => question.answer(false)}
                onReupload={() => {
                  // The waiting upload has to be turned down first; the file chosen next then
                  // raises its own question.
                  question.answer(false)
                  openFileDialog()
                }}
              />
            )}
          </>
        )}
      </FileUpload>
      {isLibrary && <AssetLibrary picker={picker} locale={currentLocale} disabled={disabled} />}
      <footer className={styles.footer}>
        <KvButton
          look="primary"
          className={styles.confirm}
          disabled={!picker.chosen.length || Boolean(busy)}
          onClick={picker.confirm}
        >
          {confirmText}
        </KvButton>
      </footer>
    </div>
  )
}
