interface Clip {
  file: string
  cover: string
  sound: boolean
  title: string
}
interface Picture {
  file: string
  title: string
}

export let clips: Clip[] = []
export let pictures: Picture[] = []
export let faces: { file: string; name: string }[] = []

/** The stand-in's own media. */
export async function loadManifest() {
  const manifest = await (await fetch('/media/manifest.json')).json()
  ;({ clips, pictures, faces } = manifest)
}
