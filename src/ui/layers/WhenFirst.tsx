import { Suspense, useState, type ReactNode } from 'react'

/**
 * Mounts a lazy piece when it is first wanted and keeps it from then on, so that it can close in
 * its own time. Its code is fetched at that moment and not with the page.
 */
export function WhenFirst({ wanted, children }: { wanted: boolean; children: ReactNode }) {
  const [mounted, setMounted] = useState(wanted)
  if (wanted && !mounted) setMounted(true)
  return mounted && <Suspense>{children}</Suspense>
}
