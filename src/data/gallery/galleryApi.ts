import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, get, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader } from '#/core/readRecord'
import { readGalleryItem } from './galleryItem'

export const getGallery = (query: Query, options?: CallOptions) =>
  getAs(listReader(readGalleryItem), '/gallery', query, options)

export const getGalleryItemById = (id: RecordId, options?: CallOptions) =>
  getAs(readGalleryItem, api`/gallery/${id}`, undefined, options)

export const likeGalleryItem = (id: RecordId) => post(api`/gallery/${id}/like`)
export const unlikeGalleryItem = (id: RecordId) => post(api`/gallery/${id}/unlike`)
export const markGalleryItemViewed = (id: RecordId) => post(api`/gallery/${id}/viewed`)

/** The new total; not every backend gives it. */
interface FavoriteCount {
  favoritesCount?: number | null
}

export const getGalleryFavoriteStatus = (id: RecordId) =>
  get<FavoriteCount & { isFavorited?: boolean }>(api`/gallery/${id}/favorite`)
export const favoriteGalleryItem = (id: RecordId) =>
  post<FavoriteCount | null>(api`/gallery/${id}/favorite`)
export const unfavoriteGalleryItem = (id: RecordId) =>
  del<FavoriteCount | null>(api`/gallery/${id}/favorite`)
