/*
 * Gives the download addresses, starting from those already known, and `loading` for as long as
 * there are none.
 */
import { useEffect, useState } from 'react'
import {
  forgetApkDownloadTargets,
  knownApkDownloadTargets,
  resolveApkDownloadTargets,
} from './apkDownloadTargets'

export function useApkDownloadTargets() {
  const [targets, setTargets] = useState(knownApkDownloadTargets)
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    // Cleared on unmount and before a new attempt, so a late answer to the old one is dropped.
    let isShown = true
    void resolveApkDownloadTargets().then((answer) => {
      if (isShown) setTargets(answer)
    })
    return () => {
      isShown = false
    }
  }, [attempt])

  return {
    url: targets?.url ?? '',
    iosUrl: targets?.iosUrl ?? '',
    loading: !targets,
    askAgain: () => {
      forgetApkDownloadTargets()
      setTargets(undefined)
      // A new number makes the effect run again.
      setAttempt(attempt + 1)
    },
  }
}
