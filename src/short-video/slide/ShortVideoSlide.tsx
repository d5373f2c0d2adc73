/*
 * Puts one slide together: the clip or picture, the pause button, the author and caption, and the
 * column of actions. Every click passes the article first, on its way down, and there it either
 * closes an open sheet or, outside the controls, toggles playback. The pause button and the
 * actions exist only on the active slide, the media only where the pager asks for it. The size the
 * media reports goes back to the stage as a CSS variable.
 */
import { useRef, type MouseEvent } from 'react'
import { useTexts } from '#/core/language/texts'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import type { SlidePlayback } from '#/short-video/pager/SlidePager'
import { PauseButton } from './PauseButton'
import { ShortVideoCaption, type DramaCaption } from './ShortVideoCaption'
import { ShortVideoSlideMedia } from './ShortVideoSlideMedia'
import { SlideActions, type SlideActionsProps } from './SlideActions'
import styles from './ShortVideoSlide.module.css'

interface Props extends SlidePlayback, SlideActionsProps {
  item: ShortVideoFeedItem
  /** The comments lie over the lower part: the clip makes room for them. */
  isCommentOpen?: boolean
  /** Given while a sheet lies over the slide: any tap beside it closes it. */
  onCloseSheet?: () => void
  onTrySameStyle: (toolId: string, generationId?: string) => void
  /** The caption of an episode leads on to the series. */
  drama?: DramaCaption
}

/**
 * Matched against the tapped element and all its ancestors, so an icon inside a button counts as
 * the button. Without this the pause button would act twice on one click: once through
 * onTogglePlayback and once through its own onPause.
 */
const CONTROLS = 'button, a, input, textarea, select, [data-no-toggle="true"]'

/** One clip over the full height, with what can be done about it. */
export function ShortVideoSlide({
  item,
  isCommentOpen = false,
  onCloseSheet,
  onTrySameStyle,
  drama,
  onTogglePlayback,
  ...props
}: Props) {
  const t = useTexts('shortVideo')
  const { author, toolId } = item
  const stage = useRef<HTMLDivElement>(null)
  // Undefined when either the callback or the author's id is lacking. That one value disables both
  // name buttons here, and it is passed to SlideActions after the spread props, so that it
  // replaces the raw callback there too.
  const openAuthor = props.onOpenProfile && author?.id ? props.onOpenProfile : undefined

  // In the capture phase: no control inside can keep a tap from closing the sheet.
  const onTap = ({ target }: MouseEvent) => {
    // With a sheet open the tap never toggles the clip. The event is not stopped, so a control
    // that was hit still receives its click.
    if (onCloseSheet) onCloseSheet()
    else if (!(target as Element).closest(CONTROLS)) onTogglePlayback()
  }

  return (
    <article className={styles.slide} onClickCapture={onTap}>
      <div ref={stage} className={styles.stage}>
        <div className={`${styles.media} ${isCommentOpen ? styles.small : ''}`}>
          {props.shouldRenderMedia && (
            <ShortVideoSlideMedia
              item={item}
              {...props}
              onSize={(width, height) => {
                // A size of zero is skipped and the last ratio stays. The value is written
                // straight to the element, without another render: 720 by 1280 becomes "720 /
                // 1280".
                if (width && height) {
                  stage.current?.style.setProperty('--clip-ratio', `${width} / ${height}`)
                }
              }}
            />
          )}
        </div>
        {props.isActiveSlide && item.mediaType !== 'image' && (
          <PauseButton videoElementId={props.videoElementId} onClick={props.onPause} />
        )}
        <div
          className={`${styles.info} ${drama ? styles.withDrama : ''} ${onCloseSheet ? styles.underSheet : ''}`}
        >
          <div className={styles.nameLine}>
            <button
              type="button"
              className={styles.name}
              disabled={!openAuthor}
              onClick={openAuthor}
            >
              {item.authorNickname}
            </button>
            {toolId && (
              <button
                type="button"
                className={styles.sameStyle}
                onClick={() => onTrySameStyle(toolId, item.generationId)}
              >
                <img src="/short-video-icons/same-style.svg" alt="" width={14} height={14} />
                {t('tryThis')}
              </button>
            )}
          </div>
          {author && (
            <>
              <button
                type="button"
                className={styles.username}
                disabled={!openAuthor}
                onClick={openAuthor}
              >
                @{author.username}
              </button>
              <p className={styles.tags} data-no-toggle="true">
                {item.tags.map((tag) => `#${tag}`).join(' ') || '-'}
              </p>
            </>
          )}
          <ShortVideoCaption text={item.caption} drama={drama} />
        </div>
        {props.isActiveSlide && <SlideActions item={item} {...props} onOpenProfile={openAuthor} />}
      </div>
    </article>
  )
}
