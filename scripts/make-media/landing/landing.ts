import { chromium } from '@playwright/test'
import { join } from 'node:path'
import sharp from 'sharp'
import { browserOptions } from '../../findBrowser'
import { compose, place, saveWebp } from '../compose.ts'
import { title } from '../marks.ts'
import { openStudio } from '../studio.ts'
import { promos, promoStyles } from './promos.ts'
import { phoneStyles } from './screens.ts'
import { showcases, showcaseStyles } from './showcases.ts'
import { actions, contacts, iosTip, qrPanel, signStyles } from './signs.ts'

const site = join(import.meta.dirname, '../../../public/')
const folder = `${site}images/download-landing/`

interface Drawing {
  html: string
  /** How wide it was drawn. */
  drawn: number
  /** File, size in px, and how many kB it may have. */
  sizes: [file: string, width: number, height: number, most: number][]
}

/** Each drawing serves the page's phone and its desktop design. */
const drawings: Drawing[] = [
  ...showcases.map((html, at): Drawing => {
    const file = `showcase-${at + 1}`
    return {
      html,
      drawn: 900,
      sizes: [
        [`mobile/${file}`, 786, 1164, 62],
        [`desktop/${file}`, 1221, 1348, 110],
      ],
    }
  }),
  ...promos.map((html, at): Drawing => {
    const file = `promo-${at + 1}`
    return {
      html,
      drawn: 900,
      sizes: [
        [`mobile/${file}`, 786, 442, 34],
        [`desktop/${file}`, 1012, 568, 50],
      ],
    }
  }),
  ...Object.entries(contacts).map(([file, html]): Drawing => ({
    html,
    drawn: 201,
    sizes: [
      [`mobile/${file}`, 201, 63, 5],
      [`desktop/${file}`, 386, 121, 8],
    ],
  })),
  ...Object.entries(actions).map(([file, html]): Drawing => ({
    html,
    drawn: 446,
    sizes: [[`mobile/${file}`, 557, 287, 12]],
  })),
  { html: qrPanel, drawn: 711, sizes: [['desktop/qr-download-panel', 1066, 252, 12]] },
]

/** The pictures of the download page. */
export async function landing(words: string[]) {
  const wanted = (file: string) => !words.length || words.some((word) => file.includes(word))
  const browser = await chromium.launch(browserOptions())
  const shoot = async (html: string, drawn: number, width: number, height: number) => {
    const page = await browser.newPage({ viewport: { width, height } })
    await page.setContent(
      `<style>* { box-sizing: border-box } body { margin: 0 } #stage { position: absolute; bottom: 0; left: 0; width: ${drawn}px; transform-origin: 0 100%; transform: scale(${width / drawn}) }${phoneStyles}${showcaseStyles}${promoStyles}${signStyles}</style><div id="stage">${html}</div>`,
    )
    const shot = sharp(await page.screenshot({ omitBackground: true }))
    await page.close()
    return shot
  }
  for (const { html, drawn, sizes } of drawings)
    for (const [file, width, height, most] of sizes)
      if (wanted(file))
        await saveWebp(await shoot(html, drawn, width, height), `${folder}${file}.webp`, most)
  if (wanted('ios-install-tip'))
    await (
      await shoot(iosTip, 640, 640, 720)
    )
      .flatten({ background: '#fff' })
      .png({ palette: true, colours: 64, effort: 10 })
      .toFile(place(`${site}download/ios-install-tip.png`))
  await browser.close()

  for (const [design, width, height] of [
    ['mobile', 142, 42],
    ['desktop', 304, 90],
  ] as const)
    if (wanted('logo'))
      await saveWebp(
        sharp(Buffer.from(title), { density: 600 }).resize(width * 2, height * 2),
        `${folder}${design}/logo-mivoai.webp`,
        12,
      )

  if (!wanted('bg-scene')) return
  const studio = await openStudio()
  for (const [design, width, height] of [
    ['mobile', 540, 1170],
    ['desktop', 1600, 900],
  ] as const) {
    const scene = await compose(studio, {
      file: '',
      width,
      height,
      back: ['ribbons', 9, 'brand', [design === 'mobile' ? -0.35 : -0.1, 1.3]],
    })
    await saveWebp(scene, `${folder}${design}/bg-scene.webp`, 26)
  }
  await studio.close()
}
