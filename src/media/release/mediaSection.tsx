import { Outlet, type RouteObject } from 'react-router'
import { MediaReleaseLayout } from './MediaReleaseLayout'

/** Routes whose media are freed when people leave them all, not while they move among them. */
export const mediaSection = (name: string, children: RouteObject[]): RouteObject => ({
  // The key keeps two sections apart: without it the layout would stay on the way from one to the other.
  element: (
    <MediaReleaseLayout key={name}>
      <Outlet />
    </MediaReleaseLayout>
  ),
  children,
})
