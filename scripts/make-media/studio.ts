import { readFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { browserOptions } from '../findBrowser'

interface Scene {
  /** file name in shaders/, without ending */
  shader: string
  width: number
  height: number
  seed: number
  /** top, horizon, light, ground, accent */
  colours: string[]
  options?: number[]
  /** anti-aliasing: samples along each side of a pixel */
  samples?: number
}

const source = (name: string) =>
  readFileSync(new URL(`shaders/${name}.glsl`, import.meta.url), 'utf8')
const channels = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16) / 255)

/** A browser without a window that runs our shaders; works without a graphics card. */
export async function openStudio() {
  const browser = await chromium.launch({
    ...browserOptions(),
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
      '--disable-gpu-watchdog',
    ],
  })
  const page = await browser.newPage()
  page.setDefaultTimeout(0)
  await page.addScriptTag({ content: readFileSync(new URL('stage.js', import.meta.url), 'utf8') })

  return {
    /** Draws the scene at a point of its loop (0 to 1) and gives it as a PNG. */
    async draw(scene: Scene, phase = 0) {
      const job = {
        ...scene,
        phase,
        source: source('common') + source(scene.shader),
        colours: scene.colours.flatMap(channels),
        options: [0, 1, 2, 3].map((at) => scene.options?.[at] ?? 0),
        samples: scene.samples ?? 2,
      }
      const url = await page.evaluate(
        (job) => (globalThis as unknown as { draw(job: unknown): string }).draw(job),
        job,
      )
      return Buffer.from(url.slice(url.indexOf(',') + 1), 'base64')
    },
    close: () => browser.close(),
  }
}

export type Studio = Awaited<ReturnType<typeof openStudio>>
