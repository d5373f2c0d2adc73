import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

/** Where a screen's own code lies: "auth", or in a part of an area "creation-tasks". */
const areaOf = (id: string) =>
  /\/src\/(?!core|data|navigation|ui|media|header|frame)(.+)\/[^/]+$/
    .exec(id)?.[1]
    ?.split('/')
    .slice(0, 2)
    .join('-') ?? null

/** Names the group of some files of `src/` and of all that they cannot start without. */
function neededBy(files: string[], group: string) {
  const needs = new Set<string>()
  return (id: string, modules: Rolldown.ChunkingContext) => {
    if (!needs.size) {
      for (const file of files) needs.add(fileURLToPath(new URL(`../src/${file}`, import.meta.url)))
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

/** With the way to the app, which all floors above them show. */
const lowerFloors =
  /src\/((core|data|navigation|ui(?!\/kit)|media)\/|growth\/download\/(downloadPaths|useDownloadPageQr))|lucide/

/** What opens over a page, but for the little that the first screen needs of it. */
const layers = (ending: string) =>
  new RegExp(
    `/src/ui/layers/(?!DropdownMenu|useLayer|WhenFirst|lazyLayer|KvModal.*css|askTo.*tsx).*\\.${ending}$`,
  )

/** The dialog that greets new visitors, in one file with what it needs. */
const greeting =
  /src\/(growth\/download\/GuestDownloadModal|ui\/layers\/(KvModal|useFocusInside))\.|icons\/x\.mjs/

/**
 * Which code travels together. On a slow line ten small files take longer than one, but nobody
 * should wait for what another screen needs.
 */
export const codeFiles: Rolldown.CodeSplittingGroup[] = [
  // The largest thing on the first screen: cached apart from code that changes daily.
  { name: 'catalogs', test: /virtual:catalogs/, priority: 30 },
  // Dialogs and sheets, with a style sheet of their own, come with the first of them.
  { name: 'layers', test: layers('css'), priority: 21 },
  { name: 'layers', test: layers('tsx?'), priority: 5 },
  // One sheet for the frame, all kit parts and the home that people open on. It is linked before
  // any screen's own: a caller's class wins.
  {
    name: 'kit',
    test: /src\/(ui|media|header|frame|styles|creation\/(home|CreationHome)|notifications\/.*Floating|growth\/.*\/Guest).*\.css$/,
    priority: 20,
  },
  // What every page starts with.
  { name: 'start', tags: ['$initial'], priority: 10 },
  // What three screens or more need of the lower floors: first the home's share, since most people
  // open on it,
  {
    name: neededBy(homeScreen, 'common'),
    debugName: 'common',
    test: lowerFloors,
    minShareCount: 3,
    priority: 9,
  },
  // then what comes once the page stands,
  { name: neededBy(lateHomePieces, 'late-home'), debugName: 'late-home', priority: 8.7 },
  { name: neededBy(latePieces, 'late'), debugName: 'late', priority: 8.6 },
  {
    name: 'chat',
    test: /src\/(data\/group-chat\/|notifications\/GroupChatSocketBridge)/,
    priority: 8.5,
  },
  { name: 'greeting', test: greeting, priority: 8.5 },
  // and the rest.
  { name: 'shared', test: lowerFloors, minShareCount: 3, priority: 8 },
  // What the home needs, with the header that most screens have.
  {
    name: 'home',
    test: /src\/(header|media\/carousel|notifications\/contact\/.*Floating|creation\/home\/(?!hot-|Email))/,
    priority: 7,
  },
  // What the screens of one area share. Controls stay apart: few need them.
  {
    name: 'controls',
    test: /node_modules\/(antd|@ant-design|@rc-component)\/|src\/ui\/kit\//,
    entriesAware: true,
    entriesAwareMergeThreshold: 20_000,
    priority: 6,
  },
  { name: areaOf, debugName: 'areas', minShareCount: 2 },
]
