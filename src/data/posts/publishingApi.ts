import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, post, put } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { recordReader } from '#/core/readRecord'

/** A post as it is sent, whole both times: when it is made and when it is changed. */
export interface PostCreateRequest {
  /** "video" for one video alone, "carousel" for several files. */
  contentType: 'video' | 'image' | 'carousel'
  content: string
  /** The generation whose result is published. */
  generationID?: string
  mediaMetadata: { fileURL: string; fileName: string; mimeType: string }[]
  /** The tag of the competition that it enters comes first. */
  tagIDs: string[]
  visibility: 'public' | 'private'
  /** Shows it on the works wall as well, without a name. */
  publishToGallery: boolean
  /** The verdict on the text; missing when there was none to judge. */
  auditStatus?: 'passed' | 'unaudited'
  auditMessage?: string
}

/** Whether a person may post, and if not, why and until when. Any field may be missing. */
export interface PostPermission {
  canPost?: boolean
  reason?: string
  /** 0 means no limit. */
  dailyPostLimit?: number
  dailyPostCount?: number
  agreementAccepted?: boolean
  emailBound?: boolean | null
  email_bound?: boolean | null
  registeredAt?: string
  unlockAt?: string
  remainingSeconds?: number
}

const readPermission = recordReader<PostPermission>({
  texts: ['reason', 'registeredAt', 'unlockAt'],
  counts: ['dailyPostLimit', 'dailyPostCount', 'remainingSeconds'],
})

export const getPostPermission = () => getAs(readPermission, '/posts/permission')

export const acceptPostAgreement = () => post('/posts/agreement')

export const createPost = (body: PostCreateRequest) => post('/posts', body)

export const updatePost = (id: RecordId, body: PostCreateRequest) => put(api`/posts/${id}`, body)

export const deletePost = (id: RecordId) => del(api`/posts/${id}`)

/** Only a plain "no" counts: older backends do not tell. */
export const isPostEmailUnbound = ({ emailBound, email_bound }: PostPermission) =>
  emailBound === false || email_bound === false
