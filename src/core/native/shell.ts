interface ShellWindow {
  /** The shell puts it there before any script of the page runs. */
  Capacitor?: object
  androidBridge?: object
  webkit?: { messageHandlers?: { bridge?: object } }
}

/** Which phone shell hosts the page; found out without loading any of the bridge's code. */
export function nativePlatform(): 'android' | 'ios' | 'web' {
  if (typeof window === 'undefined') return 'web'
  const { Capacitor, androidBridge, webkit } = window as unknown as ShellWindow
  // Other apps' web views have objects of these names too, but not together with the first.
  if (!Capacitor) return 'web'
  if (androidBridge) return 'android'
  return webkit?.messageHandlers?.bridge ? 'ios' : 'web'
}

export const isNativeShell = () => nativePlatform() !== 'web'
