import type { PluginListenerHandle } from '@capacitor/core'
import { useEffect } from 'react'
import { BottomHeightPlugin } from '#/core/native/ownPlugins'
import { nativePlatform } from '#/core/native/shell'
import { useUIStore } from '#/core/useUIStore'

function publish({ height }: { height: number }) {
  useUIStore.getState().setBottomHeight(height)
  document.documentElement.style.setProperty('--bottom-height', `${height}px`)
}

/** Keeps free what the Android shell covers at the bottom edge. */
export function useAndroidBottomInset() {
  useEffect(() => {
    if (nativePlatform() !== 'android') return

    let listener: PluginListenerHandle | undefined
    const started = (async () => {
      try {
        publish(await BottomHeightPlugin.getCurrentBottomHeight())
        await BottomHeightPlugin.startListening()
        listener = await BottomHeightPlugin.addListener('bottomHeightChanged', publish)
      } catch (error) {
        console.error('Failed to initialize BottomHeightPlugin:', error)
      }
    })()

    return () => {
      // Not before the start is through, or it would leave a listener behind.
      void started
        .then(() => listener?.remove())
        .then(() =>
          Promise.all([
            BottomHeightPlugin.stopListening(),
            BottomHeightPlugin.removeAllListeners(),
          ]),
        )
        .catch((error) => console.error('Failed to stop BottomHeightPlugin:', error))
    }
  }, [])
}
