/*
 * Makes six series, each a tag plus up to eight video posts that carry the tag and an episode
 * number. That number does more than order the parts: seedCompetitions leaves out posts that have
 * one. The tag comes first because its id goes into the posts and its English name into their
 * captions. Users have to be seeded already, for the tellers are looked up among them.
 */
import { manifest, seedMedia } from '../media'
import { byFit } from '../making/match'
import type { Records } from '../records'
import { addPost } from './addPost'
import { addTag } from './addTag'
import { t } from './texts'

const day = 86_400_000

/** Name, the words that find its pictures, who tells it, how it is written in all languages, what it is about. */
const series = [
  [
    'thelighthousekeeper',
    'sea storm sunset',
    'twrona',
    'The Lighthouse Keeper | प्रकाशस्तंभ का रखवाला | 灯台守 | O faroleiro | O faroleiro | 守灯塔的人 | 守燈塔的人',
    'Every night at eleven somebody answers the lamp.',
  ],
  [
    'lasttramhome',
    'city neon rain music',
    'minjun',
    'Last Tram Home | घर की आख़िरी ट्राम | 終電のあとで | O último bonde | O último elétrico | 末班电车 | 末班電車',
    'It stops at eleven stations. The map shows ten.',
  ],
  [
    'letterstomars',
    'space planet rings',
    'olek',
    'Letters to Mars | मंगल के नाम चिट्ठियाँ | 火星への手紙 | Cartas para Marte | Cartas para Marte | 寄往火星的信 | 寄往火星的信',
    'The post takes seven months. Today two came at once.',
  ],
  [
    'thequietaquarium',
    'underwater fish jellyfish',
    'hanakoba',
    'The Quiet Aquarium | शांत मछलीघर | 静かな水族館 | O aquário silencioso | O aquário silencioso | 寂静水族馆 | 寂靜水族館',
    'After closing time the fish look at the people.',
  ],
  [
    'winterguests',
    'aurora snow winter animal',
    'astridberg',
    'Winter Guests | सर्दियों के मेहमान | 冬の客 | Visitas de inverno | Visitas de inverno | 冬日来客 | 冬日來客',
    'They knock once a year and never say where they come from.',
  ],
  [
    'thehouseofarches',
    'surreal arches silk forest',
    'leila.h',
    'The House of Arches | मेहराबों का घर | アーチの館 | A casa dos arcos | A casa dos arcos | 拱门之家 | 拱門之家',
    'She drew a door by mistake. Somebody used it.',
  ],
] as const

/** Stories told in eight short parts. */
export function seedDramas(records: Records) {
  // A teller who is not found is replaced by the first user, so at least one user must exist.
  const people = [...records.users.values()]
  series.forEach(([name, look, teller, names, summary], number) => {
    const drama = addTag(records, {
      id: String(801 + number),
      name,
      displayName: t(names),
      scope: 'drama',
      look,
      summary,
    })
    // Fewer than eight clips make a shorter series, not an error.
    byFit(manifest.clips, look, number * 3)
      .slice(0, 8)
      .forEach((clip, place) => {
        // For the first series, 801, the parts get ids 80101 to 80108 and appear one a day, from
        // 40 to 33 days before `start`; each later series lies nine days further back. Likes fall
        // with each part and series, from 900 down to 900 - 450 - 280 = 170, so they stay above
        // zero.
        addPost(records, {
          id: String(Number(drama.id) * 100 + place + 1),
          author: people.find((user) => user.username === teller) ?? people[0]!,
          caption: `${drama.displayName.en}, part ${place + 1}: ${clip.title}`,
          media: [seedMedia(`d${drama.id}-${place + 1}`, clip.file, clip.cover, clip.seconds)],
          tagIds: [drama.id],
          createdAt: records.clock.start - (40 + number * 9 - place) * day,
          generation: null,
          episodeNumber: place + 1,
          liked: 900 - number * 90 - place * 40,
          moving: true,
        })
      })
  })
}
