import { isRecord } from '#/core/isRecord'
import { normalizeIdText } from '#/core/normalizeIdText'
import { get } from '#/core/http/http'

export interface AdItem {
  adId: string
  name?: string
  imageURL?: string
  videoURL?: string
  /** Where a click leads. */
  url?: string
}

/** The ads of one place. */
export interface AdSlot {
  locationCode: string
  /** 2 for clips; everything else is shown as a picture. */
  materialType?: number
  /** The shape of its ads; 0 or nothing leaves it to the place. */
  width?: number
  height?: number
  ads: AdItem[]
}

function readSlot(entry: unknown): AdSlot[] {
  if (!isRecord(entry) || !entry.locationCode || typeof entry.locationCode !== 'string') return []
  const ads = Array.isArray(entry.ads) ? entry.ads.filter(isRecord) : []
  return [
    {
      ...(entry as unknown as AdSlot),
      ads: ads.map((ad) => ({ ...ad, adId: normalizeIdText(ad.adId) })),
    },
  ]
}

/** The ads of every place; none when they cannot be had. */
export async function getAdvertiseList(): Promise<AdSlot[]> {
  const { success, data } = await get<unknown>('/advertise/list')
  return success && Array.isArray(data) ? data.flatMap(readSlot) : []
}
