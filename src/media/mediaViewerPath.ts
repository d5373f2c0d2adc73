import { formatUrl } from '#/core/addresses/formatUrl'
import { localePath } from '#/core/language/locale'
import {
  communityPostMediaUrls,
  isImagePreviewMime,
  primaryMediaMimeTypeForPreview,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { WithMedia } from '#/data/posts/postTypes'

interface ViewerPathArgs {
  locale: string
  /** The feed that the viewer pages through. */
  source: string
  /** The item to open first. */
  startId: string
  /** Where leaving the viewer leads. */
  backTo: string
  /** What the feed needs to know besides; blank values are left out. */
  extra?: Record<string, string | number | null | undefined>
  /** Opens with the comment field in focus. */
  focusComments?: boolean
}

export interface MediaViewerPathArgs extends ViewerPathArgs {
  /** A video unless given. */
  mime?: string
  /** Shown at once while the item loads. */
  imageUrlCandidate?: string
}

export function buildMediaViewerPathFromMimeArgs(args: MediaViewerPathArgs): string {
  const mime = args.mime?.trim() || 'video/mp4'
  const query = Object.entries({
    source: args.source,
    mimeType: mime,
    startId: args.startId,
    imageUrl: isImagePreviewMime(mime) ? formatUrl(args.imageUrlCandidate?.trim()) : '',
    ...args.extra,
    focusComments: args.focusComments ? '1' : '',
    backTo: args.backTo,
  })
    .filter(([, value]) => String(value ?? '').trim())
    .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join('='))
  return localePath(args.locale, `/media-viewer?${query.join('&')}`)
}

export function buildCommunityPostMediaViewerPath({
  post,
  ...args
}: ViewerPathArgs & { post: WithMedia }): string {
  const file = resolveCommunityPostMediaList(post)[0]
  const { src, cover } = file ? communityPostMediaUrls(file) : { src: '', cover: '' }
  return buildMediaViewerPathFromMimeArgs({
    ...args,
    mime: primaryMediaMimeTypeForPreview(post),
    imageUrlCandidate: src || cover,
  })
}
