/*
 * Turns two layers of short tuples, creatives and the slots that show them, into full ad slots
 * while the module loads. Several slots share one list of creatives, some through a slice of it,
 * so editing a creative changes it wherever its list is used. The manifest decides what a file is:
 * a clip brings its cover along as the picture, anything else is a picture itself.
 */
import { manifest } from '../media'

/** How a slot's creatives are made; the client treats pictures with a text like pictures. */
const materials = { picture: 1, video: 2, text: 3 }

interface AdSlot {
  locationCode: string
  material: keyof typeof materials
  width: number
  height: number
  ads: Ad[]
}

interface Ad {
  id: string
  name: string
  /** Paths under /media/; a video's picture is shown until it plays. */
  picture: string
  video: string
  /** Into the app, to the download page, or out into the world. */
  url: string
}

const inside = 'inner://creation/tools'
const outside = 'https://example.com/'

/** Name, picture or clip, and where it leads. */
type Creative = [name: string, file: string, url: string]

const wide: Creative[] = [
  ['Five seconds of wind for your holiday photo', 'pictures/024.webp', inside],
  ['Posters by Thursday', 'pictures/020.webp', 'inner://community?tab=competition'],
  ['Tea that tastes of mountains', 'pictures/042.webp', `${outside}tea`],
]
const tall: Creative[] = [
  ['The app: your studio on the sofa', 'pictures/005.webp', 'download://'],
  ['A night in the paper wood', 'pictures/010.webp', `${outside}paper-wood`],
]
const moving: Creative[] = [
  ['Purple curtain, the series', 'clips/13.webm', 'inner://short-video'],
  ['Amber clockwork: watches for slow people', 'clips/15.webm', `${outside}clockwork`],
]

/**
 * A name takes the file of the manifest's tool at the same place, or an empty path where there is
 * none. The first leads to the download page; for the others the name becomes the path, with each
 * run of characters other than letters, digits and underscores turned into one hyphen: 'Chess &
 * Tea' ends in chess-tea.
 */
const apps = [
  'Sketchpad',
  'Night Bus',
  'Tiny Farm',
  'Moon Diary',
  'Loopbox',
  'Paper Cat',
  'Chess & Tea',
  'Rainmaker',
  'Lanterns',
].map((name, place): Creative => [
  name,
  manifest.tools[place]?.file ?? '',
  place === 0 ? 'download://' : `${outside}${name.toLowerCase().replace(/\W+/g, '-')}`,
])

/** Spellings as the client knows them. */
const slots: [code: string, AdSlot['material'], width: number, height: number, Creative[]][] = [
  ['loading_page', 'picture', 750, 1334, tall],
  ['movie_ad', 'video', 750, 420, moving],
  ['playmoviead', 'picture', 600, 800, tall],
  ['home1_suspend_ad', 'picture', 120, 120, apps.slice(0, 3)],
  ['home1_suspend_bottom', 'picture', 686, 120, wide],
  ['index_page_promt', 'picture', 600, 800, tall],
  ['image_viewer_promt', 'picture', 600, 800, tall],
  ['image_viewer_banner', 'picture', 686, 180, wide],
  ['personal_banner', 'picture', 686, 180, wide.slice(1)],
  ['appicon_9', 'text', 88, 88, apps],
  ['app_recommend', 'picture', 686, 100, wide],
  ['recommend', 'picture', 686, 300, wide.slice(0, 1)],
  ['movie_list', 'video', 686, 386, moving],
  ['image_list', 'picture', 686, 180, wide],
  ['mix_list', 'picture', 686, 180, wide],
  ['search', 'picture', 686, 180, wide.slice(1)],
]

/**
 * The code in front keeps ids apart when slots share a creative: movie_ad-1 and movie_list-1 show
 * the same clip.
 */
export const adSlots: AdSlot[] = slots.map(
  ([locationCode, material, width, height, creatives]) => ({
    locationCode,
    material,
    width,
    height,
    ads: creatives.map(([name, file, url], place) => {
      // 'clips/13.webm' is meant to be found here and fill `video`; 'pictures/024.webp' is no
      // clip, so it goes into `picture` and `video` stays empty.
      const clip = manifest.clips.find((entry) => entry.file === file)
      return {
        id: `${locationCode}-${place + 1}`,
        name,
        picture: clip ? clip.cover : file,
        video: clip ? file : '',
        url,
      }
    }),
  }),
)

export const materialType = ({ material }: AdSlot) => materials[material]
