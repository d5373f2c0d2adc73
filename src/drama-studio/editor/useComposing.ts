import { useEffect, useEffectEvent, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { toast } from '#/ui/feedback'
import type { DramaSegment } from './dramaRecords'

const COMPOSE_DELAY_MS = 1200

/** From the editor to the finished drama and back. */
export function useComposing(segments: DramaSegment[]) {
  const t = useTexts('creation.aiShortDrama.create')
  const [phase, setPhase] = useState<'editing' | 'composing' | 'complete'>('editing')

  const compose = () => {
    if (!segments.length) toast.warning(t('noSegmentsToCompose'))
    else if (segments.some(({ status }) => status !== 'done')) toast.warning(t('noSegmentReady'))
    else setPhase('composing')
  }
  const finish = useEffectEvent(() => {
    // They can all be deleted meanwhile.
    if (!segments.length) toast.warning(t('noSegmentsToCompose'))
    setPhase(segments.length ? 'complete' : 'editing')
  })
  useEffect(() => {
    if (phase !== 'composing') return
    const timer = setTimeout(finish, COMPOSE_DELAY_MS)
    return () => clearTimeout(timer)
  }, [phase])

  return { phase, compose, edit: () => setPhase('editing') }
}
