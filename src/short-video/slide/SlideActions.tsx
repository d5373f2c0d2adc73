/*
 * Draws the author's picture with the follow button, and below it like, favourite and comments
 * with their counts. It holds no state: counts and marks come from the item, and each press only
 * calls back, so the display changes when the owner passes a new item. Without an author the upper
 * part is left out and the three actions remain.
 */
import { formatCount } from '#/core/format/formatCount'
import { useTexts } from '#/core/language/texts'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { CircleActionIcon } from '#/ui/ActionSvgIcon'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { UserAvatar } from '#/ui/people/UserAvatar'
import styles from './SlideActions.module.css'

export interface SlideActionsProps {
  /** Left out where the author's page shall not or cannot be opened. */
  onOpenProfile?: () => void
  /** Left out on one's own clips. */
  onToggleFollow?: () => void
  onToggleLike: () => void
  onToggleFavorite: () => void
  onOpenComments: () => void
  /**
   * Each of these three flags reaches only its own button, so a like under way leaves follow and
   * favourite as they are.
   */
  likeSubmitting?: boolean
  favoriteSubmitting?: boolean
  followSubmitting?: boolean
}

interface ActionProps {
  /**
   * Also the file name of the picture: "like" loads /short-video-icons/like.svg.
   */
  icon: 'like' | 'favorite' | 'comment'
  label: string
  count: number
  /**
   * Left out for comments, which open something and are not switched on or off; React then writes
   * no aria-pressed at all.
   */
  active?: boolean
  resting?: boolean
  onClick: () => void
}

/**
 * What is not named here, resting and onClick, goes on to SteadyButton unchanged. The label is
 * hidden from view but read aloud along with the count.
 */
function Action({ icon, label, count, active, ...button }: ActionProps) {
  return (
    <SteadyButton className={styles.action} aria-pressed={active} {...button}>
      <CircleActionIcon src={`/short-video-icons/${icon}.svg`} active={active} />
      <span className="visually-hidden">{label}</span>
      {formatCount(count)}
    </SteadyButton>
  )
}

/** The column of buttons at the right edge. */
export function SlideActions({ item, ...props }: SlideActionsProps & { item: ShortVideoFeedItem }) {
  const t = useTexts('shortVideo')
  const personal = useTexts('personal')
  const { author } = item
  // An author without an id is still shown, but the follow button is disabled. With no
  // onToggleFollow there is no such button at all, whereas a missing onOpenProfile leaves the
  // picture in place and only disables it.
  return (
    <div className={styles.column}>
      {author && (
        <div className={styles.author}>
          <button
            type="button"
            className={styles.profile}
            aria-label="open profile"
            disabled={!props.onOpenProfile}
            onClick={props.onOpenProfile}
          >
            <UserAvatar className={styles.avatar} src={author.avatar} name={author.name} />
          </button>
          {props.onToggleFollow && (
            <SteadyButton
              className={styles.follow}
              aria-label={author.isFollowing ? t('unfollow') : t('follow')}
              disabled={!author.id}
              resting={props.followSubmitting}
              onClick={props.onToggleFollow}
            >
              <span aria-hidden>{author.isFollowing ? '✓' : '+'}</span>
            </SteadyButton>
          )}
        </div>
      )}
      <Action
        icon="like"
        label={personal('likes')}
        count={item.likes}
        active={item.isLiked}
        resting={props.likeSubmitting}
        onClick={props.onToggleLike}
      />
      <Action
        icon="favorite"
        label={personal('home.tabFavorites')}
        count={item.favorites}
        active={item.isFavorited}
        resting={props.favoriteSubmitting}
        onClick={props.onToggleFavorite}
      />
      <Action
        icon="comment"
        label={t('commentsTitle')}
        count={item.comments}
        onClick={props.onOpenComments}
      />
    </div>
  )
}
