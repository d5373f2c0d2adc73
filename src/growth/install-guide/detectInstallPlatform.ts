export type InstallPlatform =
  'windows_chrome' | 'windows_edge' | 'mac_safari' | 'ios' | 'android_chrome'

/** Where somebody would install the web app from; undefined where no guide fits in particular. */
export function detectInstallPlatform(
  userAgent: string,
  platformText: string,
  touchPoints: number,
): InstallPlatform | undefined {
  const agent = userAgent.toLowerCase()
  const platform = platformText.toLowerCase()
  const isMac = platform.startsWith('mac')
  // iPads that ask for desktop pages call themselves a Mac, but no Mac has a touch screen.
  if (/iphone|ipad|ipod/.test(agent) || (isMac && touchPoints > 1)) return 'ios'
  if (agent.includes('android')) return 'android_chrome'
  if (platform.startsWith('win')) return agent.includes('edg') ? 'windows_edge' : 'windows_chrome'
  if (!isMac) return undefined
  const isSafari = agent.includes('safari') && !/chrome|crios|edg/.test(agent)
  return isSafari ? 'mac_safari' : 'windows_chrome'
}
