import { Bookmark, Eye, Flame } from 'lucide-react'
import { formatTopStatNumber } from '#/core/format/formatCount'
import { idOf } from '#/core/normalizeIdText'
import { postAuthor } from '#/data/posts/postAuthor'
import {
  communityPostMediaUrls,
  displayMediaKindFromPost,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import HorizontalScrollRow from '#/ui/lists/HorizontalScrollRow'
import { KvSpin } from '#/ui/states/KvSpin'
import { clampCount } from './platformMetrics'
import type { AroundFeed } from './useAroundFeed'
import styles from './WeeklyTop.module.css'

interface Props {
  posts: AroundFeed['weekly']
  onOpen: (post: CommunityPost) => void
}

export function WeeklyTop({ posts: { list, loading }, onOpen }: Props) {
  return (
    <section lang="zh-Hans">
      <h2 className={styles.heading}>
        本周<em>TOP</em>榜
      </h2>
      {list.length ? (
        <HorizontalScrollRow innerClassName={styles.row}>
          {list.map((post, place) => (
            <TopCard key={idOf(post) || place} post={post} place={place} onOpen={onOpen} />
          ))}
        </HorizontalScrollRow>
      ) : (
        <div className={styles.none}>{loading ? <KvSpin size={26} /> : '暂无榜单数据'}</div>
      )}
    </section>
  )
}

function TopCard({
  post,
  place,
  onOpen,
}: Pick<Props, 'onOpen'> & { post: CommunityPost; place: number }) {
  const author = postAuthor(post)
  const [file] = resolveCommunityPostMediaList(post)
  const figures = [
    [Flame, post.hotScore],
    [Bookmark, post.favoritesCount],
    [Eye, post.viewsCount],
  ] as const
  return (
    <button type="button" className={styles.card} onClick={() => onOpen(post)}>
      <span className={styles.media}>
        {file && (
          <LazyMedia
            src={communityPostMediaUrls(file).src}
            mediaType={displayMediaKindFromPost(post)}
            className={styles.fill}
          />
        )}
        {place === 0 && <span className={styles.champion}>👑 本周冠军</span>}
        <span className={`${styles.rank} ${place === 0 ? styles.gold : ''}`}>
          {String(place + 1).padStart(2, '0')}
        </span>
      </span>
      <span className={styles.lines}>
        <strong dir="auto">{author.name.trim() || `用户 ${author.id || '--'}`}</strong>
        <span dir="auto" className={styles.caption}>
          {post.caption?.trim() || post.content?.trim() || '本周热门作品'}
        </span>
        <span className={styles.quiet}>第 {place + 1} 名</span>
      </span>
      <span className={styles.figures}>
        {figures.map(([Icon, value], index) => (
          <span key={index}>
            <Icon size={14} aria-hidden />
            {formatTopStatNumber(clampCount(value))}
          </span>
        ))}
      </span>
    </button>
  )
}
