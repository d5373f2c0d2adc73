import { api } from '#/core/apiPath'
import { get } from '#/core/http/http'

/** A value that the backend sets for everybody, in `data.value`. */
export const getPublicSetting = (key: string) =>
  get<{ value?: string }>(api`/settings/public/${key}`)
