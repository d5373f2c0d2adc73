import { api } from '#/core/addresses/apiPath'
import { get, type CallOptions } from '#/core/http/http'

/** A value that the backend sets for everybody. */
interface PublicSetting {
  value?: string
  enabled?: boolean
  deleted?: boolean
  extra?: unknown
}

export const getPublicSetting = (key: string, options?: CallOptions) =>
  get<PublicSetting>(api`/settings/public/${key}`, undefined, options)

export const getGroupChatRiskWarning = (options?: CallOptions) =>
  getPublicSetting('group_chat_risk_warning', options)
