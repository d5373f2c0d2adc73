/*
 * Runs `downloadMedia` against a fake phone shell and against a plain browser, and compares the
 * native calls, the toasts and the opened windows. `fileNameFor` is checked by itself first, since
 * the phone tests rely on its names. Toasts collect in one shared list that is emptied before each
 * test, and the clock is set to 1000, which makes names containing the time predictable.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { fakeShell } from '#/test/fakeShell'
import { setAppMessage } from '#/ui/feedback'

// Static imports would run before this call; the dynamic ones below load the modules with the
// shell already in place.
fakeShell()
const { downloadMedia } = await import('./downloadMedia')
const { fileNameFor } = await import('./fileNameFor')

const toasts: string[] = []
const shown = (kind: string) => (text: string) => void toasts.push(`${kind}: ${text}`)

beforeEach(() => {
  toasts.length = 0
  setAppMessage({
    success: shown('success'),
    error: shown('error'),
    info: shown('info'),
    warning: shown('warning'),
  })
  vi.useFakeTimers({ now: 1000 })
})

const url = 'https://media.example/abc.webp?x=1'

// The path stays percent-encoded, so `%20` turns into `_20`. In `.._.._x` the underscores after
// the last dot rule out an extension, and `.jpg` is added. A wanted name of blanks counts as none.
test.each([
  [url, 'image', undefined, 'abc.webp'],
  ['https://media.example/123', 'image', undefined, 'download-1000.jpg'],
  ['https://media.example/my%20pic.png', 'image', ' ', 'my_20pic.png'],
  ['https://media.example/', 'audio', undefined, 'download-1000.mp3'],
  [url, 'video', 'clip', 'clip.mp4'],
  [url, 'image', ' a/b:c?.png ', 'a_b_c_.png'],
  [url, 'image', '../../x', '.._.._x.jpg'],
])('%s as %s named %s becomes %s', (address, mediaType, wanted, expected) => {
  expect(fileNameFor(address, mediaType, wanted)).toBe(expected)
})

describe('in the phone shell', () => {
  // The album exists already in these answers, which must not stop a save. The slash at the end of
  // the albums path has to go before the name is appended.
  const answers = {
    'Filesystem.getUri': ({ path, directory }: Record<string, string>) => ({
      uri: `file://${directory}/${path}`,
    }),
    'Media.getAlbumsPath': { path: '/albums/' },
    'Media.createAlbum': { rejects: 'Album already exists' },
  }
  const temporary = 'mivoai-dl-1000-clip.mp4'

  test('a video goes to the album by way of a temporary file', async () => {
    const { calls } = fakeShell({ answers })
    await downloadMedia({ url, filename: 'clip', mediaType: 'video', locale: 'pt-br' })
    // The call left out is `Filesystem.getUri`; its answer shows in the path of the download. The
    // order matters: the temporary file may be deleted only after the album has taken it.
    expect(calls.slice(1)).toEqual([
      ['FileTransfer.downloadFile', { url, path: `file://CACHE/${temporary}` }],
      ['Media.getAlbumsPath', undefined],
      ['Media.createAlbum', { name: 'MIVO-AI' }],
      [
        'Media.saveVideo',
        {
          path: `file://CACHE/${temporary}`,
          fileName: 'clip',
          albumIdentifier: '/albums/MIVO-AI',
        },
      ],
      ['Filesystem.deleteFile', { path: temporary, directory: 'CACHE' }],
    ])
    expect(toasts).toEqual([
      'success: Salvo no álbum "MIVO-AI". Se não aparecer, veja em Arquivos → Android/media.',
    ])
  })

  test('sound goes to the documents', async () => {
    const { calls } = fakeShell({ answers })
    // An unknown locale falls back to English. Sound needs neither album nor temporary file, so
    // the download is the only call left.
    await downloadMedia({ url, filename: 'a.mp3', mediaType: 'audio', locale: 'xx' })
    expect(calls.slice(1)).toEqual([
      ['FileTransfer.downloadFile', { url, path: 'file://DOCUMENTS/a.mp3' }],
    ])
    expect(toasts).toEqual(['success: Saved to the Documents folder in your Files app.'])
  })

  test('iOS chooses the album itself', async () => {
    const { calls } = fakeShell({ platform: 'ios', answers })
    await downloadMedia({ url, mediaType: 'image' })
    expect(calls.map(([name]) => name)).not.toContain('Media.createAlbum')
    expect(calls.find(([name]) => name === 'Media.savePhoto')![1]).toMatchObject({
      fileName: 'abc',
    })
  })

  // The fake rejects each attempt, so even the lost album ends in an error toast after its second
  // save. The temporary file is deleted in both cases.
  test.each([
    ['an album that is gone is made once more', 'Album identifier does not exist', 2],
    ['other failures end it', 'Disk full', 1],
  ])('%s', async (_name, message, saves) => {
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const { calls } = fakeShell({
      answers: { ...answers, 'Media.savePhoto': { rejects: message } },
    })
    await downloadMedia({ url, mediaType: 'image' })
    const names = calls.map(([name]) => name)
    expect(names.filter((name) => name === 'Media.savePhoto')).toHaveLength(saves)
    expect(names.at(-1)).toBe('Filesystem.deleteFile')
    expect(toasts).toEqual(['error: Save failed. Please try again.'])
  })

  // `calls` stays empty: a bad address is turned down before anything native is asked.
  test.each(['', '  ', null, 'data:image/png;base64,AA'])('%j is no link', async (address) => {
    const { calls } = fakeShell({ answers })
    await downloadMedia({ url: address, mediaType: 'image' })
    expect(toasts).toEqual(['error: Invalid download link.'])
    expect(calls).toEqual([])
  })
})

describe('in a browser', () => {
  const open = vi.fn()
  beforeEach(() => {
    // Runs after the outer `beforeEach`; with both bridges gone, the saving takes the browser's
    // way.
    Object.assign(window, { androidBridge: undefined, webkit: undefined })
    open.mockReset()
    vi.stubGlobal('open', open)
  })

  test('the file becomes a download', async () => {
    const clicked = vi.fn()
    // The link's state is noted during the click, because the link is removed right afterwards. It
    // takes a `function`, as an arrow would not receive the link as `this`.
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
      this: HTMLAnchorElement,
    ) {
      clicked(this.download, this.href.split(':')[0], this.isConnected)
    })
    vi.stubGlobal('fetch', async () => new Response('x'))
    await downloadMedia({ url, filename: 'a/b', mediaType: 'image' })
    // The name arrives unchanged, slash included: `fileNameFor` serves the phone only.
    expect(clicked.mock.calls).toEqual([['a/b', 'blob', true]])
    expect([toasts, open.mock.calls, document.querySelector('a')]).toEqual([[], [], null])
  })

  // A 403 resolves and is turned into an error by the `ok` check, while the other reply rejects by
  // itself. Both end in the same fallback. As functions, they create the rejection only when
  // `fetch` is called.
  test.each([
    () => new Response(null, { status: 403 }),
    () => Promise.reject(new TypeError('Failed to fetch')),
  ])('a host that does not hand it out shows it itself', async (reply) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    vi.stubGlobal('fetch', async () => reply())
    await downloadMedia({ url, mediaType: 'image' })
    expect(open.mock.calls).toEqual([[url, '_blank', 'noopener,noreferrer']])
    expect(toasts).toEqual([])
  })
})
