import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

const src = fileURLToPath(new URL('../src/', import.meta.url)).replaceAll('\\', '/')
const allFiles = readdirSync(src, { recursive: true, encoding: 'utf8' }).map((file) =>
  file.replaceAll('\\', '/'),
)

/**
 * Whether a module lies in `src/` under one of these beginnings: "media/" is a folder, "ui/kit/Kit."
 * one component with its styles. One that fits nothing has been moved or renamed: the build says so,
 * or its code would silently travel with the wrong file.
 */
function under(...starts: string[]) {
  for (const start of starts) {
    if (!allFiles.some((file) => file.startsWith(start))) {
      throw new Error(`scripts/codeFiles.ts names "${start}", which is not in src/ any more.`)
    }
  }
  return (id: string) =>
    id.startsWith(src) && starts.some((start) => id.startsWith(start, src.length))
}

const isStyle = (id: string) => /\.css($|\?)/.test(id)
const isIcon = (id: string) => id.includes('/lucide-react/')

/** Icons come through a list of them all: which ones are meant stands in the code that imports it. */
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
  under(...files)
  const needs = new Set<string>()
  return (id: string, modules: Rolldown.ChunkingContext) => {
    if (!needs.size) {
      for (const file of files) needs.add(src + file)
      // A set goes on to what is added while it is read.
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
/** With the few icons that it adds late, which are no reason to ask for all others. */
const iconsOfHome = neededBy([...homeScreen, ...lateHomePieces], 'common')
/** A few lines each: in a larger file they would bring all of it to screens that do without. */
const isSmall = under(
  'core/format/',
  'core/requests/mergeById.',
  'core/session/ownStorage.',
  'core/session/useIsGuest.',
  'data/auth/isUserEmailVerified.',
  'data/users/userApi.',
)

const isLowest = under('core/', 'data/', 'navigation/', 'ui/', 'media/', 'header/')
const isControl = under('ui/kit/')
const isShownBelow = under(
  'growth/download/downloadPaths.',
  'growth/download/useDownloadPageQrUrl.',
)
/** With the way to the app, which all floors above them show. */
const isOfLowerFloors = (id: string) =>
  (isLowest(id) && !isControl(id)) || isShownBelow(id) || isIcon(id)

/** What only screens with posts and works need: tools, settings and sign-in do without. */
const isOfPosts = under(
  ...['media/', 'data/comments/', 'data/competitions/', 'data/creators/', 'data/engagement/'],
  ...['data/gallery/', 'data/posts/', 'data/tags/', 'data/tracking/', 'data/users/'],
)

const isLayer = under('ui/layers/', 'growth/download/GuestDownloadModal.tsx')
const isLayerAtStart = under(
  'ui/layers/DropdownMenu.',
  'ui/layers/useLayer.',
  'ui/layers/WhenFirst.',
  'ui/layers/lazyLayer.',
  'ui/layers/askToConfirm.tsx',
  'ui/layers/KvModal.module.css',
)
/** What opens over a page, but for the little that the first screen needs of it. */
const opensLater = (id: string) => isLayer(id) && !isLayerAtStart(id)

const isOfKit = under(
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
 * Each takes what those before it have left, and with it all that this cannot start without. So what
 * many screens need comes first, or they would load the whole file of the few that need it as well.
 */
export const codeFiles: Rolldown.CodeSplittingGroup[] = [
  // The largest thing on the first screen: cached apart from code that changes daily.
  { name: 'catalogs', test: /virtual:catalogs/ },
  // One sheet for the frame, all kit parts and the home that people open on. It is linked before
  // any screen's own: a caller's class wins.
  { name: 'kit', test: (id) => isOfKit(id) && isStyle(id) && !opensLater(id) },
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
  // What the screens of one area share. Controls stay apart: few need them. An order leads through
  // all parts of its area.
  {
    name: 'controls',
    test: (id) => /node_modules\/(antd|@ant-design|@rc-component)\//.test(id) || isControl(id),
    entriesAware: true,
    entriesAwareMergeThreshold: 20_000,
  },
  { name: 'credits', test: under('credits/'), minShareCount: 2 },
  { name: areaOf, debugName: 'areas', minShareCount: 2 },
]
