import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

const src = fileURLToPath(new URL('../src/', import.meta.url)).replaceAll('\\', '/')
const allFiles = readdirSync(src, { recursive: true, encoding: 'utf8' }).map((file) =>
  file.replaceAll('\\', '/'),
)

/** Stops the build when a file was moved or renamed: its code would silently travel with another. */
function mustExist(starts: string[]) {
  for (const start of starts) {
    if (!allFiles.some((file) => file.startsWith(start))) {
      throw new Error(`scripts/codeFiles.ts names "${start}", which is not in src/ any more.`)
    }
  }
}

/**
 * Whether a module lies in `src/` under one of these beginnings: "media/" is a folder,
 * "ui/layers/Sheet." one component with its styles.
 */
function under(...starts: string[]) {
  mustExist(starts)
  return (id: string) =>
    id.startsWith(src) && starts.some((start) => id.startsWith(start, src.length))
}

const isStyle = (id: string) => /\.css($|\?)/.test(id)
const isIcon = (id: string) => id.includes('/lucide-react/')

/**
 * What a module imports. Icons come from one file that imports them all, so their names are read from
 * the module's code: else everybody who uses one icon would seem to need every other.
 */
function importsOf(id: string, modules: Rolldown.ChunkingContext): string[] {
  const { importedIds = [], code } = modules.getModuleInfo(id) ?? {}
  return importedIds.flatMap((next) => {
    if (!next.endsWith('/lucide-react.mjs')) return next
    const list = modules.getModuleInfo(next)
    const [, names = ''] = /import \{([^}]*)\} from "lucide-react"/.exec(code ?? '') ?? []
    const files = names
      .split(/\W+/)
      .map((name) => new RegExp(`default as ${name}\\b.*/(.*)'`).exec(list?.code ?? '')?.[1])
    return list?.importedIds.filter((file) => files.includes(basename(file))) ?? []
  })
}

/** Names the group of some files of `src/` and of all that they cannot start without. */
function neededBy(files: string[], group: string) {
  mustExist(files)
  const needs = new Set<string>()
  return (id: string, modules: Rolldown.ChunkingContext) => {
    if (!needs.size) {
      for (const file of files) needs.add(src + file)
      // This goes on to what is added meanwhile.
      for (const needed of needs) {
        for (const next of importsOf(needed, modules)) needs.add(next)
      }
    }
    return needs.has(id) ? group : null
  }
}

/** What every page loads once it stands, and the home with it. */
const latePieces = [
  'frame/NewVisitorPieces.tsx',
  'frame/PageTrackers.tsx',
  'data/attribution/inboundClick.ts',
  'notifications/contact/ContactOfficialFloatingButton.tsx',
]
/** What the home adds to them. */
const lateHomePieces = [
  'creation/home/EmailVerificationHomePrompt.tsx',
  'creation/home/hot-templates/HotTemplateExpandedSection.tsx',
  'data/credits/useRechargePendingOrderRecord.ts',
]

/** The home itself, the sidebar beside it, and the headers that most screens have. */
const homeScreen = [
  'creation/CreationHomePage.tsx',
  'frame/sidebar/AppSidebar.tsx',
  'header/StudioSectionHeader.tsx',
  'header/MobilePageHeader.tsx',
]
const neededByHome = neededBy(homeScreen, 'common')
/** With those of its late pieces: a few more here save it the file of all other icons. */
const iconsOfHome = neededBy([...homeScreen, ...lateHomePieces], 'common')
/** A few lines each: in a larger file they would bring all of it to screens that do without. */
const isSmall = under(
  'core/format/',
  'core/requests/mergeById.',
  'core/session/ownStorage.',
  'core/session/useIsGuest.',
  'data/auth/isUserEmailVerified.',
  'data/users/userApi.',
  'navigation/handoff/handoff.',
  'navigation/handoff/useReturn.',
)

const isLowest = under('core/', 'data/', 'navigation/', 'ui/', 'media/', 'header/')
/** The way to the app, which every area shows. */
const isWayToApp = under('growth/download/downloadPaths.', 'growth/download/useDownloadPageQrUrl.')
const isOfLowerFloors = (id: string) => isLowest(id) || isWayToApp(id) || isIcon(id)

/** What only screens with posts and works need: tools, settings and sign-in do without. */
const isOfPosts = under(
  ...['media/', 'data/comments/', 'data/competitions/', 'data/creators/', 'data/engagement/'],
  ...['data/gallery/', 'data/posts/', 'data/tags/', 'data/tracking/', 'data/users/'],
)

const isLayer = under('ui/layers/', 'growth/download/GuestDownloadModal.tsx')
const isLayerAtStart = under(
  'ui/layers/DropdownMenu.',
  'ui/layers/useDropdown.',
  'ui/layers/useLayer.',
  'ui/layers/WhenFirst.',
  'ui/layers/lazyLayer.',
  'ui/layers/askToConfirm.tsx',
  'ui/layers/KvModal.module.css',
)
/** What opens over a page, but for the little that the first screen needs of it. */
const opensLater = (id: string) => isLayer(id) && !isLayerAtStart(id)

const isOfFirstSheet = under(
  ...['ui/', 'media/', 'header/', 'frame/', 'styles/', 'creation/home/'],
  'creation/CreationHomePage.',
  'notifications/contact/ContactOfficialFloating',
  'growth/download/Guest',
)

const isOfFrame = under('frame/')
/** Where a screen's own code lies: "auth", or in a part of an area "creation-tasks". */
const areaOf = (id: string) =>
  isLowest(id) || isOfFrame(id) || !id.startsWith(src)
    ? null
    : id.slice(src.length).split('/').slice(0, -1).slice(0, 2).join('-') || null

/**
 * Which code travels together. On a slow line ten small files take longer than one, but nobody
 * should wait for what another screen needs.
 *
 * Each group takes what those before it have left, and all that this imports. So what many screens
 * need comes first, or they would have to load the whole file of a few.
 */
export const codeFiles: Rolldown.CodeSplittingGroup[] = [
  // The largest thing on the first screen: cached apart from code that changes daily.
  { name: 'catalogs', test: /virtual:catalogs/ },
  // One sheet for the frame, all shared parts and the home that people open on. It is linked before
  // any screen's own: a caller's class wins.
  { name: 'styles', test: (id) => isOfFirstSheet(id) && isStyle(id) && !opensLater(id) },
  // What every page starts with.
  { name: 'start', tags: ['$initial'] },
  // What several screens need of the lower floors: first the home's share, since most people open on
  // it, with what is small.
  {
    name: (id, modules) =>
      isSmall(id) ? 'common' : (isIcon(id) ? iconsOfHome : neededByHome)(id, modules),
    debugName: 'common',
    test: isOfLowerFloors,
    minShareCount: 2,
  },
  { name: 'icons', test: isIcon, minShareCount: 2 },
  // Dialogs and sheets, with a style sheet of their own, come with the first of them.
  { name: 'layers', test: opensLater },
  // What comes once the page stands.
  { name: neededBy(lateHomePieces, 'late-home'), debugName: 'late-home' },
  { name: neededBy(latePieces, 'late'), debugName: 'late' },
  { name: 'chat', test: under('data/group-chat/', 'group-chat/GroupChatSocketBridge.') },
  // The rest of the lower floors. What opens a dialog stands apart, or all would load the dialogs.
  { name: 'uploads', test: under('ui/controls/FileUpload.') },
  { name: 'shared', test: (id) => isOfLowerFloors(id) && !isOfPosts(id), minShareCount: 3 },
  { name: 'posts', test: isOfPosts, minShareCount: 2 },
  // One file for the whole area: whoever buys coins comes through all parts of it.
  { name: 'credits', test: under('credits/'), minShareCount: 2 },
  // What the screens of any other area, or of a part of it, share.
  { name: areaOf, debugName: 'areas', minShareCount: 2 },
]
