/*
 * Draws a landing-page button that leads to another screen, with the same face and class as the
 * action button.
 */
import type { MouseEvent } from 'react'
import { PageLink } from '#/navigation/PageLink'
import { prefetchScreen } from '#/navigation/prefetch/screenPrefetch'
import { LandingButtonFace, landingButtonClass, type LandingButtonLook } from './LandingButtonFace'

interface Props extends LandingButtonLook {
  /** An in-app address. */
  href: string
  onClick?: (event: MouseEvent) => void
}

export function LandingLinkButton({ href, onClick, ...look }: Props) {
  const shown = { className: landingButtonClass(look), title: look.label, 'aria-label': look.label }
  const face = <LandingButtonFace {...look} />
  // Without an address there is nothing to follow: `href`, `onClick` and the prefetch are all
  // dropped.
  if (look.disabled) {
    return (
      <span role="link" aria-disabled {...shown}>
        {face}
      </span>
    )
  }
  // The screen starts loading when the pointer arrives, ahead of the press.
  return (
    <PageLink to={href} onClick={onClick} onPointerEnter={() => prefetchScreen(href)} {...shown}>
      {face}
    </PageLink>
  )
}
