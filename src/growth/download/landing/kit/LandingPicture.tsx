import type { ComponentPropsWithRef } from 'react'
import { useDesign } from './DownloadLandingDesignCanvas'

// No blank in it: that would end the address.
const NOTHING = 'data:image/svg+xml,%3Csvg%20xmlns=%22http://www.w3.org/2000/svg%22/%3E'

/** A picture of the design in view. Of the other design browsers would load even hidden ones. */
export function LandingPicture({ alt = '', ...props }: ComponentPropsWithRef<'img'>) {
  const { unseenAt } = useDesign('LandingPicture')
  return (
    <picture style={{ display: 'contents' }}>
      {unseenAt && <source media={unseenAt} srcSet={NOTHING} />}
      <img alt={alt} draggable={false} {...props} />
    </picture>
  )
}
