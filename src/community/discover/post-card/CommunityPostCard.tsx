import { Eye, Heart, MessageCircle } from 'lucide-react'
import { memo } from 'react'
import { formatStat } from '#/core/formatCount'
import { idOf } from '#/core/normalizeIdText'
import { useIsSending } from '#/core/optimistic'
import { resolveCommunityPostMediaList } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { PostActions } from '../../usePostActions'
import { CommunityPostMedia } from './CommunityPostMedia'
import { PostAuthorRow } from './PostAuthorRow'
import { PostCaption } from './PostCaption'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './CommunityPostCard.module.css'

interface Props extends PostActions {
  post: CommunityPost
  locale: string
  labels: CommunityPostCardLabels
  /** How many pictures find room side by side. */
  mediaInRow: number
  onOpenItem: (postId: string, options?: { focusComments?: boolean }) => void
}

const tagNamesOf = ({ tags }: CommunityPost) =>
  (Array.isArray(tags) ? tags : [])
    .map((tag) => (typeof tag === 'string' ? tag : tag?.name))
    .filter((name) => name)

/** A post of the discover feed. Give it stable handlers: it is drawn anew only for new ones. */
export const CommunityPostCard = memo(function CommunityPostCard(props: Props) {
  const { post, locale, labels, onOpenItem } = props
  const id = idOf(post)
  const isLiking = useIsSending(`like:${id}`)
  const caption = String(post.caption || post.content || '').trim()
  const media = resolveCommunityPostMediaList(post)
  const tagNames = tagNamesOf(post)
  const likes = formatStat(post.likesCount)
  const views = formatStat(post.viewsCount)
  const comments = formatStat(post.commentsCount)

  return (
    <article className={styles.card}>
      <PostAuthorRow {...{ post, locale, labels }} toggleFollow={props.toggleFollow} />
      {caption && <PostCaption key={caption} text={caption} labels={labels} />}
      {media.length > 0 && (
        <CommunityPostMedia
          media={media}
          locale={locale}
          labels={labels}
          inRow={props.mediaInRow}
          video={{ video_id: id, video_title: caption, video_tag_name: tagNames.join(',') }}
          onOpen={() => onOpenItem(id)}
        />
      )}
      {tagNames.length > 0 && (
        <p className={styles.tags}>
          {tagNames.map((name, place) => (
            <span key={place} className={styles.tag}>
              #{name}
            </span>
          ))}
        </p>
      )}
      <footer className={styles.footer}>
        <button
          type="button"
          className={styles.figure}
          aria-label={`${labels.likes} ${likes}`}
          aria-pressed={Boolean(post.isLiked)}
          // "disabled" would take the keyboard away from it.
          aria-disabled={isLiking}
          onClick={() => void props.toggleLike(post)}
        >
          <Heart size={18} aria-hidden fill={post.isLiked ? 'currentColor' : 'none'} />
          {likes}
        </button>
        <span className={styles.figure} role="img" aria-label={labels.views(views)}>
          <Eye size={18} aria-hidden />
          {views}
        </span>
        <button
          type="button"
          className={styles.figure}
          aria-label={`${labels.comments} ${comments}`}
          onClick={() => onOpenItem(id, { focusComments: true })}
        >
          <MessageCircle size={18} aria-hidden />
          {comments}
        </button>
      </footer>
    </article>
  )
})
