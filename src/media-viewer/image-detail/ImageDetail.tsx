import { Share2 } from 'lucide-react'
import { useEffect, useRef, type ReactNode, type RefObject } from 'react'
import { CommentList } from '#/comments/CommentList'
import { ImageViewerCommentComposer } from '#/comments/ImageViewerCommentComposer'
import type { GalleryCommentThreadState } from '#/comments/useGalleryCommentThread'
import type { PostCommentThreadState } from '#/comments/usePostCommentThread'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { lazyAd } from '#/growth/ads/lazyAd'
import { HeaderIconButton } from '#/header/HeaderIconButton'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { ActionSvgIcon } from '#/ui/ActionSvgIcon'
import { KvSpin } from '#/ui/states/KvSpin'
import { ScreenState } from '#/ui/states/ScreenState'
import { MarkButtons, type Marks } from './MarkButtons'
import { PictureCarousel } from './PictureCarousel'
import styles from './ImageDetail.module.css'

const ImageViewerAdBanner = lazyAd(() => import('#/growth/ads/banners/ImageViewerAdBanner'))

/** What is the same for everything that has an image detail. */
export interface ImageDetailHost {
  /** Shown until the record has come, and where it has no picture of its own. */
  imageUrlFallback?: string
  /** Brings the comments into view and the keyboard into their field. */
  focusComments?: boolean
  onBack: () => void
  /** Drawn over a page that stays: then the back control always closes it. */
  isLayer?: boolean
}

interface Props extends ImageDetailHost {
  /** What is shown; another one starts over. */
  id: string
  title?: string
  /** Who made it, in place of a title in the bar. */
  author?: ReactNode
  /** Of the record; null until it has come, and when it cannot be had. */
  pictures: string[] | null
  isLoading: boolean
  /** Asks for the record again. */
  onRetry: () => void
  heading?: string
  text?: string
  /** Left out where nothing can be marked, or not yet. */
  marks?: Marks | null
  onTrySameStyle?: () => void
  onShare: () => void
  commentsCount?: number | null
  thread: PostCommentThreadState | GalleryCommentThreadState
  /** The comments, whose scroll container the thread needs. */
  commentsRef: RefObject<HTMLDivElement | null>
  onOpenAuthorProfile?: (authorId: string) => void
}

const NO_PICTURE = '/images/hot-topic.webp'
/** The screen has its final shape by then. */
const FOCUS_AFTER_MS = 120

/** Pictures over the whole height, with what people say about them: beside them on wide windows. */
export function ImageDetail({ id, pictures, isLoading, marks, thread, ...props }: Props) {
  const { heading, text, onTrySameStyle, imageUrlFallback: fallback } = props
  const t = useTexts('shortVideo')
  const isWide = useUIStore((ui) => ui.isDesktop)
  const shown = pictures?.length ? pictures : [fallback || (pictures ? NO_PICTURE : '')]
  // What cannot be had at all says so once.
  const isMissing = !shown[0] && !isLoading && thread.commentsFailed
  const hasBar = Boolean(marks || onTrySameStyle)

  const comments = useRef<HTMLHeadingElement>(null)
  const field = useRef<HTMLInputElement>(null)
  // Who steps back finds the place that they have left.
  const wantsComments = Boolean(props.focusComments) && pictures !== null && !thread.isReturn
  useEffect(() => {
    if (!wantsComments) return
    const timer = setTimeout(() => {
      comments.current?.scrollIntoView({ behavior: 'smooth', block: 'start' })
      field.current?.focus({ preventScroll: true })
    }, FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [id, wantsComments])

  const count = Number(props.commentsCount) || thread.comments.length
  return (
    <article className={styles.detail}>
      <MobilePageHeader
        title={props.title}
        onBack={props.onBack}
        isLayer={props.isLayer}
        className={styles.header}
        rightArea={
          !isMissing && (
            <HeaderIconButton aria-label={t('share') || '分享'} onClick={props.onShare}>
              <Share2 size={20} aria-hidden />
            </HeaderIconButton>
          )
        }
      >
        {!isMissing && props.author}
      </MobilePageHeader>
      {isMissing ? (
        <ScreenState is="error" text={t('loadDataFailed')} onRetry={props.onRetry} />
      ) : (
        <div className={`${styles.body} ${hasBar ? styles.withBar : ''} overflow-y-auto`}>
          <div className={styles.media} aria-busy={isLoading}>
            {shown[0] ? (
              <PictureCarousel key={id} id={id} pictures={shown} />
            ) : isLoading ? (
              <KvSpin size={28} />
            ) : (
              <ScreenState is="error" text={t('loadDataFailed')} onRetry={props.onRetry} />
            )}
            {isLoading && (
              <p role="status" className={shown[0] ? 'visually-hidden' : undefined}>
                图片加载中
              </p>
            )}
          </div>
          {(heading || text) && (
            <div className={styles.about}>
              {heading && <h2>{heading}</h2>}
              {text && <p>{text}</p>}
            </div>
          )}
          <ImageViewerAdBanner />
          <h3 ref={comments} className={`${styles.heading} ${isLoading ? styles.unknown : ''}`}>
            {t('imageDetailCommentsCount', { count }) || `共 ${count} 条评论`}
          </h3>
          <div className={hasBar ? styles.bar : styles.inFlow}>
            <ImageViewerCommentComposer
              className={styles.composer}
              inputRef={field}
              avatarUrl={thread.currentUserAvatar}
              showAvatar={isWide || !hasBar}
              placeholder={
                isWide || !hasBar
                  ? t('imageDetailCommentPlaceholder') || '留下你的想法吧'
                  : t('imageDetailBottomPlaceholder') || '说点什么...'
              }
              value={thread.sectionCommentInput}
              submitting={thread.commentSubmitting}
              onChange={thread.setSectionCommentInput}
              onFocus={thread.clearReplyState}
              onSubmit={() => void thread.submitComment({ parentCommentId: null })}
            />
            {marks && (
              <div className={styles.marks}>
                <MarkButtons {...marks} />
              </div>
            )}
            {onTrySameStyle && (
              <button type="button" className={styles.sameStyle} onClick={onTrySameStyle}>
                <ActionSvgIcon src="/images/media-viewer/create.svg" className={styles.create} />
                {t('tryThis') || '同款'}
              </button>
            )}
          </div>
          <div className={`${styles.comments} ${isWide ? 'overflow-y-auto' : ''}`}>
            <div ref={props.commentsRef}>
              <CommentList thread={thread} onOpenAuthorProfile={props.onOpenAuthorProfile} />
            </div>
          </div>
        </div>
      )}
    </article>
  )
}
