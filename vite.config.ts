import react from '@vitejs/plugin-react'
import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { codeFiles } from './scripts/codeFiles.ts'
import { leanRouter } from './scripts/leanRouter.ts'
import { packedCatalogs } from './scripts/packedCatalogs.ts'
import { pageSettings } from './scripts/pageSettings.ts'

// The page template names it; empty means the page's own origin.
process.env.VITE_MAIN_ORIGIN ??= ''
process.env.VITE_API_BASE ??= '/api'

const productionRouter = fileURLToPath(
  new URL('./node_modules/react-router/dist/production/index.mjs', import.meta.url),
)

export default defineConfig(({ command, isSsrBuild }) => ({
  plugins: [react(), packedCatalogs(), pageSettings(), leanRouter()],
  resolve: {
    alias: [
      { find: '#', replacement: fileURLToPath(new URL('./src', import.meta.url)) },
      // The package offers its production files under no name of their own.
      ...(command === 'build' ? [{ find: /^react-router$/, replacement: productionRouter }] : []),
    ],
  },
  build: {
    target: ['chrome80', 'safari14'],
    outDir: process.env.DIST_DIR ?? 'dist',
    manifest: !isSsrBuild,
    copyPublicDir: !isSsrBuild,
    reportCompressedSize: false,
    assetsInlineLimit: 2048,
    rolldownOptions: isSsrBuild ? {} : { output: { codeSplitting: { groups: codeFiles } } },
  },
  ssr: { noExternal: command === 'build' ? true : undefined },
  test: {
    environment: 'happy-dom',
    // Loads the document's code once per thread; once per file takes three times as long in all.
    pool: 'vmThreads',
    // A single worker would run all files in one document, where they disturb each other.
    maxWorkers: Math.max(2, availableParallelism() - 1),
    // Only a failing test waits this long; a busy machine makes others wait as well.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    include: ['src/**/*.test.{ts,tsx}', 'backend/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['src/test/endReact.ts', 'src/test/setup.ts'],
    css: { modules: { classNameStrategy: 'non-scoped' } },
    restoreMocks: true,
    unstubGlobals: true,
    unstubEnvs: true,
  },
}))
