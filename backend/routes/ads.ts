import { Hono } from 'hono'
import type { Api } from '../context'
import { list, ok, Refusal } from '../envelope'
import { absolute } from '../media'
import { bodyOf, found, textOf } from '../request'
import { adSlots, materialType } from '../seed/ads'

export const ads = new Hono<Api>()

ads.get('/advertise/list', (c) => {
  const media = (file: string) => file && absolute(c, `/media/${file}`)
  const wanted = c.req.query('placement')
  const rows = adSlots.filter((slot) => !wanted || slot.locationCode === wanted)
  return list(c, rows, (slot) => ({
    locationCode: slot.locationCode,
    materialType: materialType(slot),
    width: slot.width,
    height: slot.height,
    ads: slot.ads.map(({ id, name, picture, video, url }) => ({
      adId: id,
      name,
      imageURL: media(picture),
      videoURL: media(video),
      url,
    })),
  }))
})

ads.post('/advertise/report', async (c) => {
  const { adId, event, nonce } = await bodyOf(c)
  found(
    adSlots.flatMap((slot) => slot.ads).find(({ id }) => id === adId),
    'Ad',
  )
  if (event !== 'view' && event !== 'click') throw new Refusal(400, 'Ads are viewed or clicked')
  if (!textOf(nonce)) throw new Refusal(400, 'The nonce is missing')
  return ok(c)
})
