import { normalizeIdText } from '#/core/normalizeIdText'
import { listReader, recordReader } from '#/core/readRecord'
import { getAs } from '#/core/http/getAs'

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

const readSlots = listReader(
  recordReader<AdSlot>({
    texts: ['locationCode'],
    counts: ['materialType', 'width', 'height'],
    others: {
      ads: listReader(
        recordReader<AdItem>({ texts: ['name'], addresses: ['imageURL', 'videoURL', 'url'] }),
      ),
    },
  }),
)

/** The ads of every place; none when they cannot be had. */
export async function getAdvertiseList(): Promise<AdSlot[]> {
  const { data } = await getAs(readSlots, '/advertise/list')
  return (data ?? [])
    .filter(({ locationCode }) => locationCode)
    .map(({ ads, ...slot }) => ({
      ...slot,
      ads: (ads ?? []).map((ad) => ({ ...ad, adId: normalizeIdText(ad.adId) })),
    }))
}
