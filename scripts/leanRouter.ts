import type { Plugin } from 'vite'

/**
 * Keeps the router's forms and prefetching links, which nothing here uses, out of the first script.
 * The bundler leaves in a component whose `displayName` is set, or that a bare `forwardRef(…)` makes,
 * as both could have an effect: the names go, and the calls are marked as having none.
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
