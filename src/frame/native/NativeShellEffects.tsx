import { useEffect } from 'react'
import { configureNativeStatusBar } from './configureNativeStatusBar'
import { useAndroidBackButton } from './useAndroidBackButton'
import { useAndroidBottomInset } from './useAndroidBottomInset'

/** What adapts the app to the phone shell; a browser never loads it. */
export default function NativeShellEffects() {
  useAndroidBottomInset()
  useAndroidBackButton()
  useEffect(() => void configureNativeStatusBar(), [])
  return null
}
