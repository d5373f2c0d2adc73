import react from '@vitejs/plugin-react'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { packedCatalogs } from './scripts/packedCatalogs.ts'

// The page template names it; empty means the page's own origin.
process.env.VITE_MAIN_ORIGIN ??= ''
process.env.VITE_API_BASE ??= '/api'

/** Where a screen's own code lies: "auth", or in a part of an area "creation-tasks". */
const areaOf = (id: string) =>
  /\/src\/(?!core|data|navigation|ui|media|header|frame)(.+)\/[^/]+$/
    .exec(id)?.[1]
    ?.split('/')
    .slice(0, 2)
    .join('-') ?? null

export default defineConfig(({ command, isSsrBuild }) => ({
  plugins: [react(), packedCatalogs()],
  resolve: { alias: { '#': fileURLToPath(new URL('./src', import.meta.url)) } },
  build: {
    target: ['chrome80', 'safari14'],
    manifest: !isSsrBuild,
    copyPublicDir: !isSsrBuild,
    reportCompressedSize: false,
    assetsInlineLimit: 2048,
    rolldownOptions: isSsrBuild
      ? {}
      : {
          output: {
            codeSplitting: {
              groups: [
                // The largest thing on the first screen: cached apart from code that changes daily.
                { name: 'catalogs', test: /virtual:catalogs/, priority: 30 },
                // One sheet for the frame, all kit parts and the home that people open on. It is linked
                // before any screen's own: a caller's class wins.
                {
                  name: 'kit',
                  test: /src\/(ui|media|header|frame|styles|creation\/(home|CreationHome)).*\.css$/,
                  priority: 20,
                },
                // On a slow line ten small files take longer than one: what every page starts with,
                { name: 'start', tags: ['$initial'], priority: 10 },
                // what the chat line brings along once the page stands,
                { name: 'chat', test: /src\/data\/group-chat\//, priority: 9 },
                // what three screens or more need of the lower floors,
                {
                  name: 'common',
                  test: /src\/(core|data|navigation|ui\/(?!kit\/)|media)\/|lucide/,
                  minShareCount: 3,
                  priority: 8,
                },
                // what the home needs, with the header that most screens have,
                {
                  name: 'home',
                  test: /src\/(header|ui\/lists\/HorizontalScrollRow|media\/carousel|creation\/home\/(?!Hot|Email))/,
                  priority: 7,
                },
                // and what the screens of one area share. Controls stay apart: few need them.
                {
                  name: 'controls',
                  test: /node_modules\/(antd|@ant-design|@rc-component)\/|src\/ui\/kit\//,
                  entriesAware: true,
                  entriesAwareMergeThreshold: 20_000,
                  priority: 6,
                },
                { name: areaOf, debugName: 'areas', minShareCount: 2 },
              ],
            },
          },
        },
  },
  ssr: { noExternal: command === 'build' ? true : undefined },
  test: {
    environment: 'happy-dom',
    // Loads the document's code once per thread; once per file takes three times as long in all.
    pool: 'vmThreads',
    // Only a failing test waits this long; a busy machine makes others wait as well.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    include: ['src/**/*.test.{ts,tsx}', 'backend/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['src/test/endReact.ts', 'src/test/setup.ts'],
    css: { modules: { classNameStrategy: 'non-scoped' } },
    restoreMocks: true,
    unstubGlobals: true,
  },
}))
