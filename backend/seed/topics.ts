import { manifest } from '../media'
import { byFit } from '../match'
import type { Records, Tag } from '../records'
import { t } from './texts'

/** Name, the words that put a picture under it, and how it is written in all languages. */
const topics = [
  [
    'neonnights',
    'neon city night rain',
    'Neon nights | नियॉन रातें | ネオンの夜 | Noites neon | Noites néon | 霓虹之夜 | 霓虹之夜',
    'Wet streets, bright signs, nobody in a hurry.',
  ],
  [
    'tinyplanets',
    'planet space rings nebula',
    'Tiny planets | नन्हे ग्रह | 小さな惑星 | Planetas pequenos | Planetas pequenos | 小小星球 | 小小星球',
    'Worlds that fit on a phone.',
  ],
  [
    'quietplaces',
    'mist minimal calm landscape',
    'Quiet places | शांत जगहें | 静かな場所 | Lugares calmos | Lugares calmos | 安静之地 | 安靜之地',
    'Pictures with the sound turned down.',
  ],
  [
    'deepblue',
    'underwater sea fish jellyfish',
    'Deep blue | गहरा नीला | 深い青 | Azul profundo | Azul profundo | 深蓝 | 深藍',
    'Everything below the surface.',
  ],
  [
    'goldenhour',
    'sunset golden sunrise amber',
    'Golden hour | सुनहरा समय | ゴールデンアワー | Hora dourada | Hora dourada | 黄金时刻 | 黃金時刻',
    'The twenty minutes when everything looks good.',
  ],
  [
    'intothewoods',
    'forest trees autumn mushrooms',
    'Into the woods | जंगल में | 森の奥へ | Floresta adentro | Pela floresta dentro | 走进森林 | 走進森林',
    'Leave a trail of breadcrumbs.',
  ],
  [
    'endlessdetail',
    'fractal geometry detail',
    'Endless detail | अनंत बारीकियां | 無限のディテール | Detalhe sem fim | Detalhe sem fim | 无尽细节 | 無盡細節',
    'Zoom in. Again. Again.',
  ],
  [
    'softcolours',
    'pastel pink dreamy',
    'Soft colours | कोमल रंग | やさしい色 | Cores suaves | Cores suaves | 柔和色彩 | 柔和色彩',
    'Sugar for the eyes.',
  ],
  [
    'sanddiary',
    'desert dunes sand',
    'Sand diary | रेत की डायरी | 砂の日記 | Diário de areia | Diário de areia | 沙之日记 | 沙之日記',
    'Footprints optional.',
  ],
  [
    'moviestill',
    'cinematic film wide',
    'Movie still | फ़िल्म का दृश्य | 映画のひとこま | Cena de filme | Cena de filme | 电影定格 | 電影定格',
    'One frame of a film nobody has shot.',
  ],
  [
    'portraitmonday',
    'portrait face figure',
    'Portrait Monday | पोर्ट्रेट सोमवार | 月曜はポートレート | Segunda do retrato | Segunda do retrato | 周一人像 | 週一人像',
    'A new face for a new week.',
  ],
  [
    'paperandink',
    'ink paper abstract marble',
    'Paper and ink | कागज़ और स्याही | 紙とインク | Papel e tinta | Papel e tinta | 纸与墨 | 紙與墨',
    'Made of pixels, smells of ink.',
  ],
] as const

/** A series that is told in episodes. */
const dramas = [
  [
    'thelighthousekeeper',
    'sea storm',
    'The Lighthouse Keeper | प्रकाशस्तंभ का रखवाला | 灯台守 | O faroleiro | O faroleiro | 守灯塔的人 | 守燈塔的人',
    'Every night at eleven somebody answers the lamp.',
  ],
] as const

export function seedTopics(records: Records) {
  const add = (
    scope: Tag['scope'],
    place: number,
    [name, look, names, summary]: readonly [string, string, string, string],
  ) => {
    const id = String((scope === 'drama' ? 801 : 701) + place)
    const picture = byFit(manifest.pictures, look)[0]
    records.tags.set(id, {
      id,
      name,
      displayName: t(names),
      description: { en: summary },
      image: picture ? `/media/${picture.file}` : '',
      scope,
      look,
      recommended: scope === 'topic' && place < 8,
      createdBy: null,
    })
  }
  topics.forEach((topic, place) => add('topic', place, topic))
  dramas.forEach((drama, place) => add('drama', place, drama))
}
