import { readdirSync } from 'node:fs'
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

/** Names the group of some files of `src/` and of all that they cannot start without. */
function neededBy(files: string[], group: string) {
  under(...files)
  const needs = new Set<string>()
  return (id: string, modules: Rolldown.ChunkingContext) => {
    if (!needs.size) {
      for (const file of files) needs.add(src + file)
      // A set goes on to what is added while it is read.
      for (const needed of needs) {
        for (const next of modules.getModuleInfo(needed)?.importedIds ?? []) needs.add(next)
      }
    }
    return needs.has(id) ? group : null
  }
}

/** The home itself, the sidebar beside it, and the headers that come in one file with it. */
const homeScreen = [
  'creation/CreationHomePage.tsx',
  'frame/sidebar/AppSidebar.tsx',
  'header/StudioSectionHeader.tsx',
  'header/MobilePageHeader.tsx',
]
const neededByHome = neededBy(homeScreen, 'common')
/** A few lines each: in a larger file they would bring all of it to screens that do without. */
const isSmall = under('core/format/', 'core/session/ownStorage.')

/** What every page loads once it stands, and the home with it. */
const latePieces = [
  'frame/NewVisitorPieces.tsx',
  'frame/PageTrackers.tsx',
  'data/attribution/inboundClick.ts',
]
/** What the home adds to them. */
const lateHomePieces = [
  'creation/home/EmailVerificationHomePrompt.tsx',
  'creation/home/hot-templates/HotTemplateExpandedSection.tsx',
]

const isLowest = under('core/', 'data/', 'navigation/', 'ui/', 'media/')
const isControl = under('ui/kit/')
const isShownBelow = under(
  'growth/download/downloadPaths.',
  'growth/download/useDownloadPageQrUrl.',
)
/** With the way to the app, which all floors above them show. */
const isOfLowerFloors = (id: string) =>
  (isLowest(id) && !isControl(id)) || isShownBelow(id) || id.includes('lucide')

const isLayer = under('ui/layers/')
const isLayerAtStart = under(
  'ui/layers/DropdownMenu.',
  'ui/layers/useLayer.',
  'ui/layers/WhenFirst.',
  'ui/layers/lazyLayer.',
  'ui/layers/askToConfirm.tsx',
)
const isDialogFrame = under('ui/layers/KvModal.')
/** What opens over a page, but for the little that the first screen needs of it. */
const opensLater = (id: string) =>
  isLayer(id) && !isLayerAtStart(id) && !(isStyle(id) && isDialogFrame(id))

const isOfKit = under(
  ...[
    'ui/',
    'media/',
    'header/',
    'frame/',
    'styles/',
    'creation/home/',
    'creation/CreationHomePage.',
  ],
  ...['notifications/contact/ContactOfficialFloating', 'growth/download/Guest'],
)

/** The dialog that greets new visitors, in one file with what it needs. */
const isGreeting = under(
  'growth/download/GuestDownloadModal.',
  'ui/layers/KvModal.',
  'ui/layers/useFocusInside.',
)

const isOfHome = under(
  ...['header/', 'media/carousel/', 'notifications/contact/ContactOfficialFloating'],
  'creation/home/',
)
const isLateAtHome = under('creation/home/hot-templates/', 'creation/home/Email')

const hasFrame = under('core/', 'data/', 'navigation/', 'ui/', 'media/', 'header/', 'frame/')
/** Where a screen's own code lies: "auth", or in a part of an area "creation-tasks". */
const areaOf = (id: string) =>
  hasFrame(id) || !id.startsWith(src)
    ? null
    : id.slice(src.length).split('/').slice(0, -1).slice(0, 2).join('-') || null

/**
 * Which code travels together. On a slow line ten small files take longer than one, but nobody
 * should wait for what another screen needs.
 */
export const codeFiles: Rolldown.CodeSplittingGroup[] = [
  // The largest thing on the first screen: cached apart from code that changes daily.
  { name: 'catalogs', test: /virtual:catalogs/, priority: 30 },
  // Dialogs and sheets, with a style sheet of their own, come with the first of them.
  { name: 'layers', test: (id) => opensLater(id) && isStyle(id), priority: 21 },
  { name: 'layers', test: (id) => opensLater(id) && !isStyle(id), priority: 5 },
  // One sheet for the frame, all kit parts and the home that people open on. It is linked before
  // any screen's own: a caller's class wins.
  { name: 'kit', test: (id) => isOfKit(id) && isStyle(id), priority: 20 },
  // What every page starts with.
  { name: 'start', tags: ['$initial'], priority: 10 },
  // What three screens or more need of the lower floors: first the home's share, since most people
  // open on it, with what is small,
  {
    name: (id, modules) => (isSmall(id) ? 'common' : neededByHome(id, modules)),
    debugName: 'common',
    test: isOfLowerFloors,
    minShareCount: 3,
    priority: 9,
  },
  // then what comes once the page stands,
  { name: neededBy(lateHomePieces, 'late-home'), debugName: 'late-home', priority: 8.7 },
  { name: neededBy(latePieces, 'late'), debugName: 'late', priority: 8.6 },
  {
    name: 'chat',
    test: under('data/group-chat/', 'group-chat/GroupChatSocketBridge.'),
    priority: 8.5,
  },
  { name: 'greeting', test: (id) => isGreeting(id) || /icons\/x\.mjs/.test(id), priority: 8.5 },
  // and the rest.
  { name: 'shared', test: isOfLowerFloors, minShareCount: 3, priority: 8 },
  // What the home needs, with the header that most screens have.
  { name: 'home', test: (id) => isOfHome(id) && !isLateAtHome(id), priority: 7 },
  // What the screens of one area share. Controls stay apart: few need them.
  {
    name: 'controls',
    test: (id) => /node_modules\/(antd|@ant-design|@rc-component)\//.test(id) || isControl(id),
    entriesAware: true,
    entriesAwareMergeThreshold: 20_000,
    priority: 6,
  },
  { name: areaOf, debugName: 'areas', minShareCount: 2 },
]
