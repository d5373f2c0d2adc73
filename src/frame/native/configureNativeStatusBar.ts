import { StatusBar, Style } from '@capacitor/status-bar'
import { nativePlatform } from '#/core/native/shell'

/** Makes the phone's status bar part of the dark app. */
export async function configureNativeStatusBar(): Promise<void> {
  try {
    await StatusBar.setStyle({ style: Style.Dark })
    if (nativePlatform() !== 'android') return
    await StatusBar.setBackgroundColor({ color: '#0B0B14' })
    await StatusBar.setOverlaysWebView({ overlay: false })
  } catch (error) {
    console.error('Failed to configure StatusBar:', error)
  }
}
