import { useEffect, useEffectEvent } from 'react'
import { localePath, useLocale } from '#/core/locale'
import { useUIStore } from '#/core/useUIStore'
import { useStepBack } from '#/navigation/useStepBack'

/** An address for the check-in, which opens over the page that people came from. */
export default function DailyCheckinPage() {
  const leave = useEffectEvent(useStepBack(localePath(useLocale(), '')))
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
