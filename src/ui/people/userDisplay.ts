import { formatUrl } from '#/core/addresses/formatUrl'
import { trimmedText } from '#/core/readRecord'

const FNV_OFFSET = 2166136261
const FNV_PRIME = 16777619

/** The channels of a colour that the name alone decides, dark enough for a white letter. */
function colourOf(characters: string[]) {
  const hash = characters.reduce(
    (sum, character) => Math.imul(sum ^ character.codePointAt(0)!, FNV_PRIME),
    FNV_OFFSET,
  )
  const channels = [hash & 255, (hash >>> 8) & 255, (hash >>> 16) & 255]
  const [red, green, blue] = channels.map((channel) => {
    const value = channel / 255
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4
  })
  const luminance = 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!
  return luminance > 0.35 ? channels.map((channel) => Math.round(channel * 0.55)) : channels
}

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&apos;',
}

/** A picture of the name's first letter: the same for the same name, on every device. */
export function createCharacterAvatar(name: unknown): string {
  const characters = [...(trimmedText(name) || 'User')]
  const letter = characters[0]!
    .toUpperCase()
    // Half a character, left by a name that was cut off, cannot be written into an address.
    .replace(/\p{Surrogate}/u, '\uFFFD')
    .replace(/[&<>"']/g, (character) => ENTITIES[character]!)
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">' +
    `<rect width="100" height="100" fill="rgb(${colourOf(characters).join(', ')})"/>` +
    '<text x="50" y="52" fill="#fff" font-family="Arial,sans-serif" font-size="46" font-weight="600"' +
    ` text-anchor="middle" dominant-baseline="middle">${letter}</text></svg>`
  return `data:image/svg+xml;charset=UTF-8,${encodeURIComponent(svg)}`
}

/** The address of a person's picture, or the generated one. */
export const resolveUserAvatar = (src: unknown, name: unknown): string =>
  (typeof src === 'string' && formatUrl(src.trim())) || createCharacterAvatar(name)

/** The fields of any user record that decide how a person is shown; all may be missing. */
interface DisplayedUser {
  username?: unknown
  nickname?: unknown
  identifier?: unknown
  email?: unknown
  avatar?: unknown
}

const isPlaceholder = (name: string) => ['user', 'guest', 'anonymous'].includes(name.toLowerCase())

export function resolveUserCommentDisplayName(user?: DisplayedUser | null): string {
  const username = trimmedText(user?.username)
  if (username && !isPlaceholder(username)) return username
  const given = trimmedText(user?.nickname) || trimmedText(user?.identifier)
  if (given) return given
  const [mailbox = '', domain] = trimmedText(user?.email).split('@')
  if (domain !== undefined && mailbox.trim() && !isPlaceholder(mailbox.trim())) {
    return mailbox.trim()
  }
  return username || 'User'
}

export const resolveUserCommentAvatar = (user?: DisplayedUser | null): string =>
  resolveUserAvatar(
    trimmedText(user?.avatar),
    user?.nickname || resolveUserCommentDisplayName(user),
  )
