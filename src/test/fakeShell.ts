/** What a plugin method gives: a value, `{ rejects: 'message' }`, or in unit tests a function. */
type ShellAnswer = unknown

export interface FakeShell {
  /** Every call of a plugin, in order: ['Media.savePhoto', { path: … }]. */
  calls: [method: string, options: unknown][]
  answers: Record<string, ShellAnswer>
  /** `emit('App.backButton', { canGoBack: false })` reaches the page's listeners. */
  emit: (event: string, data?: unknown) => void
}

declare global {
  interface Window {
    fakeShell?: FakeShell
  }
}

/**
 * Puts the phone shell's bridge on the window as the shell itself does, before the page's scripts:
 * unit tests call it before they import what uses a plugin, browser tests hand it to
 * `page.addInitScript(fakeShell, { platform: 'ios' })`. It must therefore stand alone.
 */
export function fakeShell({
  platform = 'android',
  answers = {},
}: { platform?: 'android' | 'ios'; answers?: Record<string, ShellAnswer> } = {}): FakeShell {
  const plugins = {
    App: ['getInfo', 'exitApp'],
    StatusBar: ['setStyle', 'setBackgroundColor', 'setOverlaysWebView'],
    Filesystem: ['getUri', 'deleteFile'],
    FileTransfer: ['downloadFile'],
    Media: ['getAlbumsPath', 'createAlbum', 'savePhoto', 'saveVideo'],
    Clipboard: ['read'],
    BottomHeightPlugin: ['getCurrentBottomHeight', 'startListening', 'stopListening'],
    InjectedUtmPlugin: ['readInjectedUtm'],
  }
  const listeners = new Map<string, { event: string; listener: (data: unknown) => void }>()

  const shell: FakeShell = {
    calls: [],
    answers,
    emit(event, data) {
      for (const entry of [...listeners.values()]) if (entry.event === event) entry.listener(data)
    },
  }

  const bridge = {
    PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [
        ...[...methods, 'removeAllListeners'].map((method) => ({ name: method, rtype: 'promise' })),
        ...['addListener', 'removeListener'].map((method) => ({ name: method, rtype: 'callback' })),
      ],
    })),
    async nativePromise(plugin: string, method: string, options?: unknown) {
      const name = `${plugin}.${method}`
      shell.calls.push([name, options])
      if (method === 'removeAllListeners') {
        for (const [id, { event }] of listeners) {
          if (event.startsWith(`${plugin}.`)) listeners.delete(id)
        }
      }
      const given = shell.answers[name]
      const result: unknown = await (typeof given === 'function'
        ? (given as (options: unknown) => unknown)(options)
        : given)
      const message = (result as { rejects?: string } | undefined)?.rejects
      if (message !== undefined) throw new Error(message)
      return result
    },
    nativeCallback(
      plugin: string,
      method: string,
      options: { eventName: string; callbackId?: string },
      listener: (data: unknown) => void,
    ) {
      if (method === 'removeListener') {
        listeners.delete(options.callbackId!)
        return options.callbackId!
      }
      const id = String(Math.random())
      listeners.set(id, { event: `${plugin}.${options.eventName}`, listener })
      return id
    },
  }

  const view = window as unknown as Record<string, unknown>
  // The bridge's code keeps hold of the object that it found first.
  view.Capacitor = Object.assign((view.Capacitor as object | undefined) ?? {}, bridge)
  view.androidBridge = platform === 'android' ? {} : undefined
  view.webkit = platform === 'ios' ? { messageHandlers: { bridge: {} } } : undefined
  window.fakeShell = shell
  return shell
}
