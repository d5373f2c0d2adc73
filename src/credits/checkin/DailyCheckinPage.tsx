import { useEffect, useEffectEvent } from 'react'
import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useUIStore } from '#/core/useUIStore'
import { entryBefore } from '#/navigation/history/entryBefore'
import { useStepBack } from '#/navigation/history/useStepBack'

/** An address for the check-in, which opens over the page that people came from. */
export default function DailyCheckinPage() {
  const home = localePath(useLocale(), '')
  const navigate = useNavigate()
  const stepBack = useStepBack(home)
  const leave = useEffectEvent(() => {
    // For somebody who typed the address, a step back would load the page before anew, without
    // what is open here.
    if (entryBefore()?.sameDocument === false) void navigate(home, { replace: true })
    else stepBack()
  })
  useEffect(() => {
    const { isDailyCheckinModalOpen, showDailyCheckinModal } = useUIStore.getState()
    if (!isDailyCheckinModalOpen) {
      showDailyCheckinModal()
      leave()
      return
    }
    return useUIStore.subscribe((ui) => {
      if (!ui.isDailyCheckinModalOpen) leave()
    })
  }, [])
  return null
}
