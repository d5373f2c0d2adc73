/**
 * Gathers what the browser tells about the device into a flat record of texts. collectDeviceInfo
 * waits for the browser's hints first, then reads the navigator, the screen, WebGL and Intl.
 * Sources that may throw go through `attempt`, whose undefined ends as "".
 */
const EMPTY = {
  androidVersion: '',
  cpuCores: '',
  deviceModel: '',
  dpr: '',
  gpu: '',
  language: '',
  memory: '',
  screenResolution: '',
  timezone: '',
}

/** What the browser tells about the device; "" for what it keeps to itself. */
export type DeviceInfo = typeof EMPTY

interface HintingNavigator extends Navigator {
  deviceMemory?: number
  userAgentData?: { getHighEntropyValues?: (names: string[]) => Promise<Record<string, unknown>> }
}

const asText = (value: unknown) => (typeof value === 'string' ? value : '')
/**
 * Zero and NaN become "" as well, so an unknown figure is not passed on as a number.
 */
const figure = (value: number | undefined) => (value ? String(value) : '')

async function attempt(read: () => unknown): Promise<unknown> {
  try {
    // The await has to stand inside the try: a promise returned without it would reject past the
    // catch.
    return await read()
  } catch {
    return undefined
  }
}

/**
 * Without WebGL or the extension this gives null or undefined, which asText turns into "".
 */
function gpuName(): unknown {
  const canvas = document.createElement('canvas')
  const context = (canvas.getContext('webgl') ??
    canvas.getContext('experimental-webgl')) as WebGLRenderingContext | null
  const names = context?.getExtension('WEBGL_debug_renderer_info')
  return names && context?.getParameter(names.UNMASKED_RENDERER_WEBGL)
}

export async function collectDeviceInfo(): Promise<DeviceInfo> {
  // Outside a browser the caller gets a copy, so changing it leaves EMPTY intact.
  if (typeof window === 'undefined') return { ...EMPTY }
  const browser = navigator as HintingNavigator
  const hints = (await attempt(() =>
    browser.userAgentData?.getHighEntropyValues?.(['model', 'platformVersion']),
  )) as Record<string, unknown> | undefined
  const { width, height } = window.screen
  return {
    androidVersion: asText(hints?.platformVersion),
    cpuCores: figure(browser.hardwareConcurrency),
    deviceModel: asText(hints?.model),
    dpr: figure(window.devicePixelRatio),
    gpu: asText(await attempt(gpuName)),
    language: asText(browser.language),
    memory: figure(browser.deviceMemory),
    screenResolution: width && height ? `${width}x${height}` : '',
    timezone: asText(await attempt(() => Intl.DateTimeFormat().resolvedOptions().timeZone)),
  }
}
