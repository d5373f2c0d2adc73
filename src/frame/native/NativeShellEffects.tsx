import { useEffect } from 'react'
import { AppInstallReporter } from '#/growth/tracking/AppInstallReporter'
import { InjectedUtmReader } from '#/growth/tracking/InjectedUtmReader'
import { configureNativeStatusBar } from './configureNativeStatusBar'
import { useAndroidBackButton } from './useAndroidBackButton'
import { useAndroidBottomInset } from './useAndroidBottomInset'

/** What adapts the app to the phone shell; a browser never loads it. */
export default function NativeShellEffects() {
  useAndroidBottomInset()
  useAndroidBackButton()
  useEffect(() => void configureNativeStatusBar(), [])
  return (
    <>
      <InjectedUtmReader />
      <AppInstallReporter />
    </>
  )
}
