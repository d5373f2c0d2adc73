/**
 * What the main screens ask the backend for first, word for word: `earlyRequests.js` asks before the
 * app can. Beside it the key under which an earlier page of the session may have kept the answer.
 */
export const firstRequests: Record<string, Record<string, string>> = {
  creation: {
    '/ai-tool-categories?includeTools=true&size=20': 'mivo_creation_home_v1_categories',
    '/categories': 'mivo_creation_home_v1_core',
    '/background-images/key/homepage-banner': '',
  },
  community: {
    '/homepage/for-you?page=1&size=7': '',
    '/background-images?page=1&size=20': '',
  },
  'creation/tools': { '/ai-tool-categories?includeTools=false&size=20': '' },
  'creation/tools/ai-tool': { '/ai-tools/{id}': '' },
  'short-video': { '/homepage/short-videos?page=1&size=10': '' },
  'works-wall': {
    '/gallery?contentType=video&page=1&size=10&sort=hot&sourceType=generation': '',
  },
}
