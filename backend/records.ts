import type { ChatLine } from './chat/lines'
import type { ChatGroup } from './chat/records'
import type { CheckIns } from './coins/checkIn'
import { Clock } from './clock'
import type { Feedback } from './feedback'
import type { Order } from './coins/orders'

/** All records of the stand-in, linked by id. Times are milliseconds, media addresses are paths of this server. */
export class Records {
  readonly clock = new Clock()
  readonly users = new Map<string, User>()
  readonly sessions = new Map<string, Session>()
  /** Addresses that were sent a code for a new password. */
  readonly emailCodes = new Set<string>()
  /** Social sign-ins that have begun, by their state. */
  readonly socialSignIns = new Map<string, { provider: string; callback: string }>()
  readonly tools = new Map<string, Tool>()
  readonly toolCategories: ToolCategory[] = []
  readonly generations = new Map<string, Generation>()
  readonly files = new Map<string, StoredFile>()
  /** What is served under /uploads/, by path: files that people sent and works that were made from them. */
  readonly uploads = new Map<string, { bytes: Uint8Array<ArrayBuffer>; type: string }>()
  readonly posts = new Map<string, Post>()
  readonly tags = new Map<string, Tag>()
  readonly competitions = new Map<string, Competition>()
  readonly comments = new Map<string, Comment>()
  readonly notifications = new Map<string, Notification>()
  readonly chatGroups = new Map<string, ChatGroup>()
  readonly chatLines = new Set<ChatLine>()
  readonly transactions: Transaction[] = []
  readonly orders = new Map<string, Order>()
  /** Which user has had which offer of the coin shop. */
  readonly offersMade = new Set<string>()
  /** By user id. */
  readonly checkIns = new Map<string, CheckIns>()
  /** Devices of guests who followed an invitation, and its code. */
  readonly invitedGuests = new Map<string, string>()
  readonly feedback = new Map<string, Feedback>()
  readonly shortDramas = new Map<string, ShortDrama>()
  readonly settings = new Map<string, unknown>()
  /** Where a phone came from when it fetched the app, by what the phone says about itself. */
  readonly downloads = new Map<string, Record<string, string>>()
  private lastId = 100_000

  /** Ids grow, so that "newest" and "largest" agree; the long ones check that no client reads them as numbers. */
  newId(kind: 'short' | 'generation' = 'short') {
    this.lastId += 1
    return kind === 'generation' ? `2000000000000${this.lastId}` : String(this.lastId)
  }
}

/** A text in several languages, keyed by locale. */
export type LocaleTexts = { en: string } & Partial<
  Record<'hi' | 'jp' | 'pt-br' | 'pt-pt' | 'zh-hans' | 'zh-hant', string>
>

/** Who pressed it and when, on top of a number that stands for everybody outside the seeds. */
export interface Tally {
  others: number
  by: Map<string, number>
}

export const tally = (others = 0): Tally => ({ others, by: new Map() })
export const countOf = (marks: Tally) => marks.others + marks.by.size

export interface User {
  id: string
  profileId: string
  username: string
  identifier: string
  nickname: string
  avatar: string
  email: string | null
  emailVerifiedAt: number | null
  passwordHash: string
  bio: string
  preferredCountry: string
  preferredLanguage: string
  coins: number
  createdAt: number
  inviteCode: string
  invitedBy: string | null
  inviterRewarded: boolean
  agreementAccepted: boolean
  /** Whatever else holds, this account may not post. */
  postingPaused: boolean
  /** Whom this user follows, and since when. */
  following: Map<string, number>
  otherFollowers: number
  /** Deleted by its owner; only what others answered to is still signed with it. */
  closed: boolean
}

interface Session {
  id: string
  token: string
  userId: string
}

type MediaKind = 'image' | 'video' | 'audio'

export interface Media {
  id: string
  url: string
  cover: string
  mimeType: string
  fileName: string
  seconds: number
  /** Sent without its host: clients must cope with both. */
  relative?: true
}

interface ToolCategory {
  id: string
  name: string
  displayName: LocaleTexts
  isActive: boolean
}

export interface Tool {
  id: string
  name: string
  displayName: LocaleTexts
  description: LocaleTexts
  toolType: string
  categoryId: string
  isActive: boolean
  cover: Media | null
  banners: string[]
  fields: ToolField[] | null
  /** Coins by field key and chosen value; what is not listed costs `costPoints`. */
  prices: Record<string, Record<string, number | string>>
  costPoints: number
  output: MediaKind | 'text'
  /** What its results look like, for choosing among the seed pictures. */
  look: string
  singleInput: boolean
}

export interface ToolField {
  key: string
  type: string
  [setting: string]: unknown
}

export interface Generation {
  id: string
  userId: string
  toolId: string
  parameters: Record<string, unknown>
  status: 'pending' | 'processing' | 'completed' | 'failed'
  errorMessage: string
  cost: number
  createdAt: number
  /** Grows with every retry, so that what an earlier run had booked no longer counts. */
  run: number
  text: string
  media: Media[]
  publishToGallery: boolean
  /** The same work as the works wall knows it. */
  galleryId: string
  likes: Tally
  favorites: Tally
  views: Tally
}

export interface StoredFile {
  id: string
  userId: string
  path: string
  fileName: string
  mimeType: string
  createdAt: number
  moderation: 'pending' | 'approved' | 'rejected' | 'failed'
  moderationReason: string
}

export interface Post {
  id: string
  authorId: string
  contentType: 'image' | 'carousel' | 'video' | 'audio'
  caption: string
  media: Media[]
  tagIds: string[]
  visibility: 'public' | 'private'
  createdAt: number
  transcoding: boolean
  generationId: string | null
  toolId: string | null
  episodeNumber: number | null
  likes: Tally
  favorites: Tally
  views: Tally
}

export interface Tag {
  id: string
  name: string
  displayName: LocaleTexts
  description: LocaleTexts
  image: string
  scope: 'topic' | 'drama' | 'competition'
  /** The words that put a work under it. */
  look: string
  recommended: boolean
  createdBy: string | null
}

export interface Competition {
  id: string
  /** A public post under this tag is an entry. */
  tagId: string
  title: string
  description: string
  cover: string
  startAt: number
  endAt: number
  /** Coins for the first place, the second and so on. */
  prizes: number[]
  otherParticipants: number
}

export interface Comment {
  id: string
  /** What it was written under: a post or a work on the works wall. */
  subject: `post:${string}` | `gallery:${string}`
  authorId: string
  content: string
  createdAt: number
  parentId: string | null
  likes: Tally
}

export interface Notification {
  id: string
  userId: string
  type: string
  title: string
  message: string
  isRead: boolean
  createdAt: number
  targetId?: string
  contentType?: 'image' | 'video'
  relatedUserId?: string
  data?: Record<string, unknown>
}

/** A project of the short drama studio. */
export interface ShortDrama {
  id: string
  userId: string
  type: 'drama' | 'draft'
  title: string
  cover: string
  clipCovers: string[]
  createdAt: number
  updatedAt: number
}

export interface Transaction {
  id: string
  userId: string
  type: 'CONSUME' | 'RECHARGE' | 'REWARD' | 'REFUND'
  amount: number
  balanceAfter: number
  description: string
  referenceId: string | null
  createdAt: number
}
