import { registerPlugin, type PluginListenerHandle } from '@capacitor/core'

/*
 * The shell's own plugins. Import this file, and those of @capacitor, only with `import()` behind
 * `isNativeShell()`: a browser has no use for them.
 */

interface BottomHeight {
  height: number
}

export const BottomHeightPlugin = registerPlugin<{
  getCurrentBottomHeight(): Promise<BottomHeight>
  startListening(): Promise<void>
  stopListening(): Promise<void>
  addListener(
    event: 'bottomHeightChanged',
    listener: (inset: BottomHeight) => void,
  ): Promise<PluginListenerHandle>
  removeAllListeners(): Promise<void>
}>('BottomHeightPlugin')

export interface InjectedUtm {
  found: boolean
  utm_source?: string
  utm_medium?: string
  utm_campaign?: string
  channel_code?: string
}

/** Install attribution that the Android shell carries. */
export const InjectedUtmPlugin = registerPlugin<{ readInjectedUtm(): Promise<InjectedUtm> }>(
  'InjectedUtmPlugin',
)

export const ClipboardPlugin = registerPlugin<{ read(): Promise<{ value: string }> }>('Clipboard')
