/*
 * Keeps a clip and a picture on the page while a button switches the tab between 'first' and
 * 'second'. The state changes nothing that is rendered here; its new value goes to the release
 * hook.
 */
import { useState } from 'react'
import { Link } from 'react-router'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { useReleaseVideosWhenTabChanges } from '#/media/release/useMediaRelease'
import { clips } from './manifest'

/** A clip that stays while the tab beside it changes, and a picture. */
export function TabbedClip() {
  const [tab, setTab] = useState('first')
  useReleaseVideosWhenTabChanges(tab)
  return (
    <>
      <Link to="/en/cards">Cards</Link>
      <button onClick={() => setTab(tab === 'first' ? 'second' : 'first')}>Other tab</button>
      <div style={{ width: 240 }}>
        <LazyMedia src={`/media/${clips[0]!.file}`} />
      </div>
      <img src={`/media/${clips[1]!.cover}`} alt="A picture" width={200} />
    </>
  )
}
