/**
 * Every value that a deployment sets, read from `VITE_…` variables at build time. The defaults
 * work with the stand-in backend on the page's own origin. Nothing secret belongs here.
 */
const env = import.meta.env as Record<string, string | undefined>

const flag = (value: string | undefined, otherwise: boolean) =>
  value === undefined ? otherwise : value.trim().toLowerCase() === 'true'

const adSwitch = (value = 'false') => value !== 'false'

export const settings = {
  /** The product's main web origin, https; empty means the page's own. */
  mainOrigin: env.VITE_MAIN_ORIGIN ?? '',
  /** Base of all backend paths in a browser. */
  apiBase: env.VITE_API_BASE ?? '/api',
  domainRouting: flag(env.VITE_DOMAIN_ROUTING, true),
  domainRoutingDebug: flag(env.VITE_DOMAIN_ROUTING_DEBUG, false),
  /** Candidate backend origins of the native shell, separated by commas or white space. */
  domesticOrigins: env.VITE_DOMESTIC_ORIGINS ?? '',
  overseasOrigins: env.VITE_OVERSEAS_ORIGINS ?? '',
  /** Absolute address on the bare main domain, asked when every other source of the app package fails. */
  domainPoolEndpoint: env.VITE_DOMAIN_POOL_ENDPOINT ?? '',
  /** Addresses of the Android package, the second behind the first, for when no backend names one. */
  appDownloadUrl: env.VITE_APP_DOWNLOAD_URL ?? '',
  backupAppDownloadUrl: env.VITE_BACKUP_APP_DOWNLOAD_URL ?? '',
  /**
   * The screens are drawn for "dark" only. With "light", "custom" or the visitor's own choice (empty)
   * their white headings stand on a light ground.
   */
  forcedTheme: env.VITE_FORCED_THEME ?? 'dark',
  /** The sidebar's link rows with this zh-hans label report an "ads" event with this source. */
  sidebarAdsLabel: env.VITE_SIDEBAR_ADS_LABEL ?? '',
  sidebarAdsSource: env.VITE_SIDEBAR_ADS_SOURCE ?? '',
  /** Ads are off on every platform; any text other than "false" switches them on. */
  ads: {
    desktop: adSwitch(env.VITE_ADS_DESKTOP),
    mobileWeb: adSwitch(env.VITE_ADS_MOBILE_WEB),
    android: adSwitch(env.VITE_ADS_ANDROID),
  },
  /** Sent along when a social sign-in starts. */
  appSource: env.VITE_APP_SOURCE ?? 'web',
  /** The support team's messaging handle, shown where signing in fails. */
  supportChatHandle: env.VITE_SUPPORT_CHAT_HANDLE ?? '@mivo_support',
  /** Where that handle is reached; empty leaves the handle without a link. */
  supportChatUrl: env.VITE_SUPPORT_CHAT_URL ?? '',
  /** The users' community and the news channel on an outside messenger; empty leaves them out. */
  contactCommunityUrl: env.VITE_CONTACT_COMMUNITY_URL ?? '',
  contactChannelUrl: env.VITE_CONTACT_CHANNEL_URL ?? '',
  /** The tool behind /creation/tools/ai-tool without an id. */
  defaultAiToolId: env.VITE_DEFAULT_AI_TOOL_ID ?? '1900000000000000001',
  /** What the segments, characters and scenes of the short drama editor show. */
  sampleCoverUrl: env.VITE_SAMPLE_COVER_URL ?? '/images/drama-studio/sample.webp',
  sampleVideoUrl: env.VITE_SAMPLE_VIDEO_URL ?? '/images/drama-studio/sample.mp4',
  publishUploadMb: Number(env.VITE_PUBLISH_UPLOAD_MB) || 50,
}
