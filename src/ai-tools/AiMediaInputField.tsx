/*
 * Shows the chosen media in a card and opens a picker to change them. The list comes from the
 * caller's `value` or, without one, from the field's own state; choosing, removing and the
 * dropping of deleted files all go through `change`, which updates that state and tells the
 * caller. Addresses are made full before they are shown, compared or passed on, and the card and
 * the picker get no more than `maxCount` items.
 */
import {
  useEffect,
  useEffectEvent,
  useState,
  type ComponentProps,
  type CSSProperties,
  type ReactNode,
} from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import type { MediaKind } from '#/core/mediaTypes'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { useSignInGate } from '#/core/session/useSignInGate'
import InfoTipButton from '#/ui/layers/InfoTipButton'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { defaultMaxSizeMb, readMaxCount } from './asset-picker/assetLimits'
import { useDeletedFiles } from './asset-picker/useDeletedFiles'
import { MediaInputCard } from './media-input/MediaInputCard'
import styles from './AiMediaInputField.module.css'

const AssetPickerDrawer = lazyLayer(() => import('./asset-picker/AssetPickerDrawer'))

/** What is only passed on to the picker. */
type PickerProps = Omit<
  ComponentProps<typeof AssetPickerDrawer>,
  'open' | 'onClose' | 'currentLocale' | 'value' | 'onChange'
>

interface Props extends PickerProps {
  title?: string
  titleClassName?: string
  tip?: string
  tipTitle?: string
  /** At the far end of the title row. */
  extra?: ReactNode
  /** Left out, the field keeps the list by itself. */
  value?: MediaUploadItem[]
  /**
   * Gets the whole new list, not the difference, and is also called without a press when a file in
   * the list has been deleted.
   */
  onChange?: (items: MediaUploadItem[]) => void
  pickerCardStyle?: CSSProperties
  showExpandButton?: boolean
  uploadIcon?: ReactNode
  promptText?: ReactNode
}

/**
 * Used for the hint on the card when the caller names no `fileTypes`; the picker is not given this
 * table.
 */
const extensions: Record<MediaKind, string[]> = {
  image: ['jpg', 'jpeg', 'png', 'webp'],
  video: ['mp4'],
  audio: ['mp3', 'wav', 'ogg', 'mp4'],
}

const prompts = {
  image: 'uploadOrSelectResource',
  video: 'uploadOrSelectVideoResource',
  audio: 'uploadOrSelectAudioResource',
} as const

/**
 * Makes copies, so the caller's items stay untouched.
 */
const withFullUrls = (items: MediaUploadItem[]) =>
  items.map((item) => ({ ...item, fileURL: formatUrl(item.fileURL) }))

/** The pictures, videos or sounds that a generation starts from. */
export function AiMediaInputField({
  title,
  titleClassName = styles.title,
  tip,
  tipTitle = '上传说明',
  extra,
  value,
  onChange,
  pickerCardStyle,
  showExpandButton,
  uploadIcon,
  promptText,
  ...picker
}: Props) {
  // Only read here: they stay in `picker` and reach the drawer with the rest.
  const { mediaTypes = ['image'], fileTypes, maxSizeMb, disabled } = picker
  const locale = useLocale()
  const t = useTexts('creation.aiTool')
  // A function, asked at the moment of the press and not while rendering.
  const signedIn = useSignInGate()
  const [own, setOwn] = useState<MediaUploadItem[]>([])
  const [isPickerOpen, setPickerOpen] = useState(false)

  const maxCount = readMaxCount(picker)
  // A given `value` wins, even an empty list; `own` is then still written but not read.
  const all = withFullUrls(value ?? own)
  // Cut from the front, so a place in `shown` is the same place in `all`, which removing by index
  // relies on. With a `maxCount` of 1 and three items, the first is shown and the other two stay
  // in `all`.
  const shown = all.slice(0, maxCount)
  const change = (items: MediaUploadItem[]) => {
    setOwn(items)
    onChange?.(items)
  }

  const deleted = useDeletedFiles()
  // An effect event sees the latest list and `onChange` without making them dependencies; a
  // caller's inline `onChange` would otherwise run the effect on each render.
  const dropDeleted = useEffectEvent(() => {
    const kept = all.filter(({ fileURL }) => !deleted.includes(fileURL))
    // Reports only a real loss: with `a` deleted, `[a, b]` becomes `[b]`, and the next run finds
    // nothing to drop. Without the comparison, a caller that hands back each new list would keep
    // the effect going forever.
    if (kept.length < all.length) change(kept)
  })
  // `value` is a dependency too, because a caller may later pass in a file that was deleted
  // before.
  useEffect(() => dropDeleted(), [deleted, value])

  // For pictures the hint begins with `JPG/JPEG/PNG/WEBP`. An empty `fileTypes` leaves the formats
  // out, as `??` falls back only when none are given.
  const endings = fileTypes ?? mediaTypes.flatMap((kind) => extensions[kind])
  const formats = endings.length ? `${endings.join('/').toUpperCase()} ${t('format')}，` : ''
  const limit = maxSizeMb ?? defaultMaxSizeMb(mediaTypes)
  return (
    <div>
      {title && (
        <div className={styles.heading}>
          <h3 className={titleClassName}>{title}</h3>
          <InfoTipButton tip={tip} title={tipTitle} label={tipTitle} />
          {extra && <div className={styles.extra}>{extra}</div>}
        </div>
      )}
      <MediaInputCard
        items={shown}
        maxCount={maxCount}
        disabled={disabled}
        promptText={promptText || t(prompts[mediaTypes[0] ?? 'image'])}
        subTitle={`${formats}${t('maxSupport')} ${limit}MB`}
        uploadIcon={uploadIcon}
        removeAriaLabel={t('removeSelectedAsset')}
        style={pickerCardStyle}
        showExpandButton={showExpandButton}
        onOpen={() => {
          // A press that does not pass the sign-in gate leaves the picker closed.
          if (signedIn()) setPickerOpen(true)
        }}
        onRemove={() => change([])}
        onRemoveAt={(place) => change(all.filter((_, index) => index !== place))}
      />
      <WhenFirst wanted={isPickerOpen} onClose={() => setPickerOpen(false)}>
        <AssetPickerDrawer
          {...picker}
          mediaTypes={mediaTypes}
          multiple={maxCount > 1}
          maxCount={maxCount}
          value={shown}
          currentLocale={locale}
          open={isPickerOpen}
          onClose={() => setPickerOpen(false)}
          onChange={(items) => change(withFullUrls(items).slice(0, maxCount))}
        />
      </WhenFirst>
    </div>
  )
}
