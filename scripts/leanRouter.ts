import type { Plugin } from 'vite'

/**
 * The router names its components for debugging. That alone keeps those in the first script that
 * nobody uses: its forms, and the links that fetch what a server of its own would give.
 */
export const leanRouter = (): Plugin => ({
  name: 'lean-router',
  apply: 'build',
  transform: {
    filter: { id: /\/react-router\/dist\/production\// },
    handler: (code) => ({
      code: code
        .replace(/^\w+\.displayName = .*;$/gm, '')
        .replace(/(?<=^var \w+ = )React\d*\.forwardRef\(/gm, '/* @__PURE__ */ $&'),
      map: null,
    }),
  },
})
