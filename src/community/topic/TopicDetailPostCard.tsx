import { memo } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useTexts } from '#/core/language/texts'
import { useCurrentUserId } from '#/core/session/currentUser'
import { postAuthor } from '#/data/posts/postAuthor'
import { resolveCommunityPostMediaList } from '#/data/posts/postMedia'
import { postTagNames } from '#/data/posts/postTagNames'
import type { CommunityPost } from '#/data/posts/postTypes'
import { listMediaCardAuthorClassName } from '#/media/list-card/listCardStyles'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { CommunityPostMedia } from '../discover/post-card/CommunityPostMedia'
import { PostCaption, type OpenedCaptions } from '../discover/post-card/PostCaption'
import { PostFigures } from '../discover/post-card/PostFigures'
import type { CommunityPostCardLabels } from '../discover/post-card/usePostCardLabels'
import type { PostActions } from '../usePostActions'
import { formatTopicDetailTime } from './formatTopicDetailTime'
import styles from './TopicDetailPostCard.module.css'

interface Props extends Pick<PostActions, 'toggleLike'> {
  post: CommunityPost
  /** The name of the topic that brought people here. */
  topic: string
  locale: string
  labels: CommunityPostCardLabels
  mediaInRow: number
  openedCaptions: OpenedCaptions
  onOpen: (post: CommunityPost, focusComments?: boolean) => void
}

/** A post under its topic. All of it opens the post, but for what has something else to do. */
export const TopicDetailPostCard = memo(function TopicDetailPostCard(props: Props) {
  const { post, topic, locale, labels, onOpen } = props
  const t = useTexts('community.topicDetail')
  const caption = String(post.caption || post.content || '').trim()
  const media = resolveCommunityPostMediaList(post)
  return (
    <article className={styles.card}>
      <button
        type="button"
        className={styles.open}
        aria-label={caption || `#${topic}`}
        onClick={() => onOpen(post)}
      />
      <div className={styles.author}>
        <AuthorPicture post={post} />
        <div className={styles.names}>
          <bdi className={listMediaCardAuthorClassName('singleColumn', styles.name)}>
            {postAuthor(post).name || t('defaultUser')}
          </bdi>
          <span className={styles.time}>{formatTopicDetailTime(post.createdAt, t)}</span>
        </div>
      </div>
      <p className={styles.topic}>#{topic}</p>
      {caption && (
        <PostCaption
          key={caption}
          id={idOf(post)}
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
          video={{
            video_id: idOf(post),
            video_title: caption,
            video_tag_name: postTagNames(post).join(','),
          }}
          onOpen={() => onOpen(post)}
        />
      )}
      <PostFigures
        post={post}
        labels={labels}
        toggleLike={props.toggleLike}
        onOpenComments={() => onOpen(post, true)}
        className={styles.figures}
      />
    </article>
  )
})

/** Leads to other people's pages; one's own picture is a part of the card. */
function AuthorPicture({ post }: { post: CommunityPost }) {
  const { id, name, avatar } = postAuthor(post)
  const viewerId = useCurrentUserId()
  const openProfile = useOpenUserProfile()
  const picture = <UserAvatar src={avatar} name={name} loading="lazy" className={styles.face} />
  if (!id || id === viewerId) return picture
  return (
    <button type="button" className={styles.profile} onClick={() => openProfile(id)}>
      {picture}
    </button>
  )
}
