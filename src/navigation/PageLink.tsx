import type { ComponentPropsWithRef } from 'react'
import { useHref, useLinkClickHandler } from 'react-router'

interface Props extends ComponentPropsWithRef<'a'> {
  to: string
}

/**
 * A link with an address of its own, which can be copied or opened in another tab. The router's would
 * bring all of its prefetching into the first script.
 */
export function PageLink({ to, onClick, ...rest }: Props) {
  const follow = useLinkClickHandler<HTMLAnchorElement>(to)
  return (
    <a
      {...rest}
      href={useHref(to)}
      onClick={(event) => {
        onClick?.(event)
        if (!event.defaultPrevented) follow(event)
      }}
    />
  )
}
