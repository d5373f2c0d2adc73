import { dirname, join } from 'node:path'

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

/** The folder of `src/` and the file in it that an import leads to, if it leads there. */
function targetOf(source, filename) {
  const path = source?.startsWith('.') ? join(dirname(filename), source) : source
  return /^(?:#|.*\/src)\/([^/]+)\/(.*)$/.exec(path ?? '')?.slice(1) ?? []
}

export default {
  rules: {
    floors: {
      create(context) {
        const own = /\/src\/([^/]+)\//.exec(context.filename)?.[1]
        const ownFloor = floorOf(own)
        if (ownFloor < 0) return {}
        const check = (node) => {
          const source = node.source?.value
          const kit = typeof source === 'string' && /^(antd|@ant-design)(\/|$)/.test(source)
          if (kit && !context.filename.includes('/ui/kit/')) {
            context.report({ node, message: 'Take controls from #/ui/kit: they bring the theme.' })
          }
          const [folder, file] = targetOf(source, context.filename)
          if (!folder) return
          if (floorOf(folder) > ownFloor) {
            context.report({
              node,
              message: `${own}/ must not know ${folder}/, which stands above it.`,
            })
          } else if (folder !== own && areas.includes(own) && /Page$/.test(file)) {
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
