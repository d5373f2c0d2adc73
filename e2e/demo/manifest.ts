/*
 * Holds the demo's media lists, which are empty until loadManifest has replaced them; importers
 * see the new arrays through live bindings.
 */
import type { Clip, Picture } from '../../backend/media'

export let clips: Clip[] = []
export let pictures: Picture[] = []
export let faces: { file: string; name: string }[] = []

/** The stand-in's own media. */
export async function loadManifest() {
  const manifest = await (await fetch('/media/manifest.json')).json()
  ;({ clips, pictures, faces } = manifest)
}
