import { dirname, join, relative, sep } from 'node:path'

/** The areas with screens, in the order in which they may use each other's cards. */
const areas = [
  ...['growth', 'auth', 'credits', 'comments', 'short-video', 'media-viewer', 'works-wall'],
  ...['community', 'publish', 'ai-tools', 'creation', 'group-chat', 'notifications', 'personal'],
  'drama-studio',
]
/** The floors of `src/`, lowest first. Imports point down or stay in their own folder. */
const floors = [
  ['catalogs', 'styles', 'core'],
  ...['data', 'navigation', 'ui', 'media', 'header', ...areas, 'frame'].map((floor) => [floor]),
]
const floorOf = (folder) => floors.findIndex((floor) => floor.includes(folder))

const src = join(import.meta.dirname, '../src')
/** A path's folder of `src/`, and what comes after it. */
const placeOf = (path) => relative(src, path).split(sep)

/** Where in `src/` an import leads, if it leads there. */
function targetOf(source, filename) {
  if (source?.startsWith('#/')) return placeOf(join(src, source.slice(2)))
  return source?.startsWith('.') ? placeOf(join(dirname(filename), source)) : []
}

export default {
  rules: {
    floors: {
      create(context) {
        const [own] = placeOf(context.filename)
        const ownFloor = floorOf(own)
        if (ownFloor < 0) return {}
        const check = (node) => {
          const source = node.source?.value
          const [folder, ...rest] = targetOf(source, context.filename)
          if (!folder) return
          if (floorOf(folder) > ownFloor) {
            context.report({
              node,
              message: `${own}/ must not know ${folder}/, which stands above it.`,
            })
          } else if (folder !== own && areas.includes(own) && /Page$/.test(rest.join())) {
            context.report({ node, message: 'Use the cards of other areas, not their screens.' })
          }
        }
        return { ImportDeclaration: check, ImportExpression: check, ExportNamedDeclaration: check }
      },
    },
    'own-styles-last': {
      create: (context) => ({
        Program(program) {
          const imports = program.body.filter((node) => node.type === 'ImportDeclaration')
          const isOwn = (node) => /^\.\/.*\.css$/.test(node.source.value)
          const own = imports.findIndex(isOwn)
          if (own >= 0 && !imports.slice(own).every(isOwn)) {
            context.report({
              node: imports[own],
              message: 'Import the own stylesheet last: it must win over those of the parts used.',
            })
          }
        },
      }),
    },
  },
}
