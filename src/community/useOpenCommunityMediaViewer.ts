import { useCallback } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { idOf } from '#/core/normalizeIdText'
import type { CommunityPost } from '#/data/posts/postTypes'
import { buildCommunityPostMediaViewerPath } from '#/media/mediaViewerPath'
import { prepareMediaViewerNavigation } from '#/media/prepareMediaViewerNavigation'
import type { ShortVideoFeedSource } from '#/short-video/feed/feedSources'

interface Options {
  /** The feed that the viewer pages through. */
  source: ShortVideoFeedSource
  /** Where leaving the viewer leads; this very page unless given. */
  backTo?: string
  extra?: Record<string, string | number | null | undefined>
  /** Opens with the comment field in focus. */
  focusComments?: boolean
}

/** How lists of posts open one of them. */
export function useOpenCommunityMediaViewer(locale: string) {
  const navigate = useNavigate()
  const { pathname, search } = useLocation()
  const defaultBackTo = pathname + search

  const openPost = useCallback(
    (post: CommunityPost, options: Options) => {
      const startId = idOf(post)
      if (!startId) return
      const backTo = options.backTo ?? defaultBackTo
      const path = buildCommunityPostMediaViewerPath({ locale, post, startId, ...options, backTo })
      prepareMediaViewerNavigation()
      void navigate(path)
    },
    [locale, defaultBackTo, navigate],
  )
  return { openPost, defaultBackTo }
}
