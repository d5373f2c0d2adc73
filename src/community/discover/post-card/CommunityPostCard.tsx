import { memo } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { resolveCommunityPostMediaList } from '#/data/posts/postMedia'
import { postTagNames } from '#/data/posts/postTagNames'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { PostActions } from '../../usePostActions'
import { CommunityPostMedia } from './CommunityPostMedia'
import { PostAuthorRow } from './PostAuthorRow'
import { PostCaption, type OpenedCaptions } from './PostCaption'
import { PostFigures } from './PostFigures'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './CommunityPostCard.module.css'

interface Props extends PostActions {
  post: CommunityPost
  locale: string
  labels: CommunityPostCardLabels
  /** How many pictures find room side by side. */
  mediaInRow: number
  openedCaptions: OpenedCaptions
  onOpenItem: (postId: string, options?: { focusComments?: boolean }) => void
}

/** A post of the discover feed. Give it stable handlers: it is drawn anew only for new ones. */
export const CommunityPostCard = memo(function CommunityPostCard(props: Props) {
  const { post, locale, labels, onOpenItem } = props
  const id = idOf(post)
  const caption = String(post.caption || post.content || '').trim()
  const media = resolveCommunityPostMediaList(post)
  const tagNames = postTagNames(post)

  return (
    <article className={styles.card}>
      <PostAuthorRow {...{ post, locale, labels }} toggleFollow={props.toggleFollow} />
      {caption && (
        <PostCaption
          key={caption}
          id={id}
          text={caption}
          opened={props.openedCaptions}
          labels={labels}
        />
      )}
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
      <PostFigures
        post={post}
        labels={labels}
        toggleLike={props.toggleLike}
        onOpenComments={() => onOpenItem(id, { focusComments: true })}
      />
    </article>
  )
})
