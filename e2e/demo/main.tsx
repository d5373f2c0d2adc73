/*
 * Starts a small app with hash routes, so that one built page can show every screen without help
 * from the server. The manifest is loaded first and the app is rendered afterwards.
 */
import { createRoot } from 'react-dom/client'
import { createHashRouter, Outlet, RouterProvider } from 'react-router'
import { mediaSection } from '#/media/release/mediaSection'
import { CardList } from './CardList'
import { FortyFields } from './FortyFields'
import { loadManifest } from './manifest'
import { SoundClip } from './SoundClip'
import { TabbedClip } from './TabbedClip'
import '#/styles/global.css'

const screen = (path: string, element: React.ReactNode) => ({ path, element })

const router = createHashRouter([
  {
    path: '/:locale',
    element: (
      <main className="overflow-y-auto" style={{ height: '100vh', padding: 8 }}>
        <Outlet />
      </main>
    ),
    children: [
      { path: 'form', element: <FortyFields /> },
      mediaSection('cards', [screen('cards', <CardList />)]),
      mediaSection('clips', [screen('sound', <SoundClip />), screen('tabs', <TabbedClip />)]),
    ],
  },
])

// SoundClip and TabbedClip read the manifest's lists as they render, and would throw on empty
// ones.
void loadManifest().then(() =>
  createRoot(document.getElementById('app')!).render(<RouterProvider router={router} />),
)
