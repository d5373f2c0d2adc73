import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { canGoBackInSite } from './inSiteHistory'

/** A step back, or, for somebody who came here from elsewhere, the given page in place of this one. */
export function useStepBack(otherwise: string) {
  const navigate = useNavigate()
  return useCallback(() => {
    if (canGoBackInSite()) void navigate(-1)
    else void navigate(otherwise, { replace: true })
  }, [navigate, otherwise])
}
