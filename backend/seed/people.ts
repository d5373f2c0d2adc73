/*
 * Creates the accounts that the other seeds build on, then lets them follow each other. Each row
 * of the list becomes one user, with a face from the media manifest and dates counted back from
 * the start of the clock. A second pass over all users draws who follows whom, which works only
 * once everybody exists. Both passes take their numbers from one seeded generator, so the order of
 * the draws is part of the result. The language in a row also decides in which language the person
 * comments later.
 */
import { newUser } from '../accounts'
import { manifest } from '../media'
import { hashPassword } from '../passwords'
import { randomOf } from '../random'
import type { Records } from '../records'

/**
 * The other seeds find this account by its username, and the first row of the list takes the name
 * from here, so a change here reaches them all.
 */
export const demo = { username: 'demo', password: 'demo1234' }

/**
 * Hashed once when the module loads and given to everybody in the list. Each listed account
 * therefore opens with the demo password, and seeding doesn't pay for a hash per person.
 */
const passwordHash = hashPassword(demo.password)
const day = 86_400_000

/** Name as beside the face, username, country, language of the account, bio. */
const people: [string, string, string, string, string][] = [
  ['Aaliyah Brooks', demo.username, 'US', 'en', 'Night shift nurse. Day shift daydreamer.'],
  [
    'Amara Okafor',
    'amara.draws',
    'NG',
    'en',
    'Textile patterns, Lagos sunsets, too many tabs open.',
  ],
  ['Mateo Rivas', 'mateorivas', 'MX', 'en', 'Hago mundos pequeños. Café primero.'],
  ['Yuki Tanabe', 'yuki_t', 'JP', 'jp', '夜の街と雨の音が好きです。毎週日曜に一枚。'],
  ['Ingrid Solberg', 'ingrid.s', 'NO', 'en', 'Fjords, fog and the occasional sea monster.'],
  ['Rohan Mehta', 'rohanmakes', 'IN', 'hi', 'दिन में कोड, रात में कहानियाँ।'],
  ['Leila Haddad', 'leila.h', 'LB', 'en', 'Architect. I build the rooms nobody would pay for.'],
  ['Luca Bianchi', 'lucabi', 'IT', 'en', 'Film grain enthusiast. Prompt nerd. Decent risotto.'],
  ['Mei Lin Zhao', 'meilin', 'CN', 'zh-hans', '画画的，养了两只猫，一只比我红。'],
  ['Tomasz Wrona', 'twrona', 'PL', 'en', 'Retro futures and rusty robots.'],
  ['Zanele Dube', 'zanele', 'ZA', 'en', 'Colour first, questions later.'],
  ['Hugo Moreau', 'hugo.moreau', 'FR', 'en', 'Motion designer à Lyon. Je boucle des boucles.'],
  [
    'Sofia Marques',
    'sofiamarques',
    'BR',
    'pt-br',
    'Ilustradora. Plantas demais, varanda de menos.',
  ],
  ['Min-jun Seo', 'minjun', 'KR', 'en', '서울. 네온, 비, 지하철 막차.'],
  [
    'Grace Whitfield',
    'gracewhit',
    'GB',
    'en',
    'Retired maths teacher. Yes, the fractals are mine.',
  ],
  ['Kwame Mensah', 'kwame.m', 'GH', 'en', 'Album covers for albums that do not exist yet.'],
  ['Anneliese Vogt', 'anneliese', 'DE', 'en', 'Waldspaziergänge, nur ohne Mücken.'],
  ['Diego Fuentes', 'dfuentes', 'AR', 'en', 'Ilustro lo que sueño, cuando me acuerdo.'],
  ['Priya Nair', 'priyanair', 'IN', 'hi', 'मानसून, मसाला चाय और बहुत सारा रंग।'],
  ['Oleksandr Bondar', 'olek', 'UA', 'en', 'Planets. Mostly planets.'],
  [
    'Hana Kobayashi',
    'hanakoba',
    'JP',
    'jp',
    '海の中の絵ばかり描いています。水族館の近くに住んでいます。',
  ],
  ['Björn Lindqvist', 'bjornl', 'SE', 'en', 'Minimalist. That’s it.'],
  ['Fatima Zahra', 'fatima.z', 'MA', 'en', 'Tiles, arches, oranges. Marrakesh in every picture.'],
  ['Jonah Levi', 'jonahlevi', 'IL', 'en', 'I make short loops for long evenings.'],
  ['Camila Duarte', 'camiduarte', 'BR', 'pt-br', 'Vídeos curtos, histórias compridas. Recife 🌊'],
  ['Nguyen Thi Lan', 'lan.nguyen', 'VN', 'en', 'Hà Nội. Vẽ mưa, vẽ phố, vẽ mưa trên phố.'],
  ['Arthur Pemberton', 'apemberton', 'GB', 'en', 'Boats I will never own.'],
  ['Kai Nakoa', 'kainakoa', 'US', 'en', 'Surf forecast says stay home and render.'],
  ['Elif Demir', 'elifd', 'TR', 'en', 'İstanbul. Kediler, vapurlar, mor gökyüzü.'],
  ['Pavel Novák', 'pavel_n', 'CZ', 'en', 'Puppets, clocks, strange little towns.'],
  ['Siti Rahma', 'sitirahma', 'ID', 'en', 'Batik meets science fiction.'],
  ['Isla McKenna', 'islamck', 'IE', 'en', 'Forty shades of green and I have named them all.'],
  ['Emeka Obi', 'emeka', 'NG', 'en', 'Sound designer. Turn the volume on.'],
  ['Valentina Rossi', 'vale.rossi', 'IT', 'en', 'Fashion sketches for people made of glass.'],
  ['Chen Wei', 'chenwei', 'TW', 'zh-hant', '用週末做短片，用平日想週末。'],
  ['Nia Castellanos', 'niacast', 'CO', 'en', 'Selva, neblina y colores que no existen.'],
  ['Viktor Hale', 'vhale', 'CA', 'en', 'Cinematic wides only. I own one lens in real life.'],
  ['Margarida Sousa', 'margarida', 'PT', 'pt-pt', 'Azulejos, marés e domingos compridos. Porto.'],
  ['Ravi Shankaran', 'ravi.s', 'SG', 'en', 'Product designer, recovering perfectionist.'],
  ['Astrid Berg', 'astridberg', 'DK', 'en', 'Quiet pictures for loud days.'],
  ['Renata Kovács', 'renatak', 'HU', 'en', 'Set designer. My stages fold up and fit in a drawer.'],
  ['Tendai Moyo', 'tendai.m', 'ZW', 'en', 'Stone towns, loud skies, louder shirts.'],
  ['Giulia Conti', 'giuliaconti', 'IT', 'en', 'I draw gardens for people on the fifth floor.'],
  ['Samuel Ortega', 'samortega', 'PE', 'en', 'Teacher by day. Builder of clouds after homework.'],
  ['Noor Rahimi', 'noor.rahimi', 'AF', 'en', 'Letters, lamps, light.'],
  ['Jakub Zieliński', 'jakubz', 'PL', 'en', 'Trains, mostly at dusk, mostly late.'],
  ['Aiko Mori', 'aikomori', 'JP', 'jp', '花と猫と、たまに宇宙。'],
  ['Lindiwe Khumalo', 'lindiwe', 'ZA', 'en', 'Choir, clay, colour. In that order.'],
  ['Marcus Feld', 'marcusfeld', 'AT', 'en', 'Ich rendere, also bin ich müde.'],
  ['Bruna Teixeira', 'brunatx', 'BR', 'pt-br', 'Faço praia onde não tem mar.'],
  ['Arjun Rao', 'arjun.rao', 'IN', 'hi', 'हर तस्वीर में एक खिड़की।'],
  ['Helga Jónsdóttir', 'helgajons', 'IS', 'en', 'Seventy-one. Started last winter. Cannot stop.'],
  ['Omar Benali', 'omarbenali', 'DZ', 'en', 'Beats under pictures, pictures over beats.'],
  ['Xu Jing', 'xujing', 'CN', 'zh-hans', '夜里画画，白天犯困。'],
  ['Theo Lambert', 'theolambert', 'BE', 'en', 'Comics without words. Fries without end.'],
  ['Rosa Ibarra', 'rosaibarra', 'CL', 'en', 'Abuela de cuatro, pintora de mil.'],
  ['Danilo Reyes', 'daniloreyes', 'PH', 'en', 'Island kid. Everything I make floats.'],
  ['Katya Orlova', 'katya.o', 'GE', 'en', 'Snow, but make it pink.'],
  ['Lin Yu-ting', 'linyuting', 'TW', 'zh-hant', '把每天的早餐畫成星球。'],
  ['Joana Pires', 'joanapires', 'PT', 'pt-pt', 'Arquiteta de castelos de areia.'],
]

/**
 * Reads the clock's start and the media manifest and writes to records.users. The follow pass goes
 * through every user found in the records, not just those from the list.
 */
export function seedPeople(records: Records) {
  // A fixed seed gives the same numbers on each run. An additional draw, or one taken away, shifts
  // all that come after it, and with them ages, follower counts and follows.
  const random = randomOf(7)
  const { start } = records.clock
  // The place in the list gives the id: the first row is 1001, the eleventh 1011. A row put in the
  // middle renumbers everybody below it and changes their draws, so new people are least
  // disruptive at the end.
  people.forEach(([nickname, username, preferredCountry, preferredLanguage, bio], place) => {
    // A face made for this name wins; otherwise the faces are handed out by place, starting over
    // at the end. With 8 faces, place 10 gets face 2. With an empty manifest nothing is found and
    // the avatar becomes an empty string.
    const face =
      manifest.faces.find(({ name }) => name === nickname) ??
      manifest.faces[place % (manifest.faces.length || 1)]
    // Everybody was here before the oldest post.
    const age = random.whole(130, 510)
    // The demo account was here first: others came by its invitations.
    const createdAt = start - (username === demo.username ? 520 : age) * day
    // The exponent spreads otherFollowers over several sizes instead of evenly: a draw of 0 gives
    // 12, a draw of 0.5 about 294, and one close to 1 nearly 7,200. Many accounts stay small and a
    // few are large. Exactly one account has its posting paused.
    newUser(records, {
      id: String(1001 + place),
      username,
      nickname,
      avatar: face ? `/media/${face.file}` : '',
      bio,
      preferredCountry,
      preferredLanguage,
      email: `${username}@example.com`,
      emailVerifiedAt: createdAt + day,
      createdAt,
      passwordHash,
      agreementAccepted: true,
      postingPaused: username === 'vhale',
      otherFollowers: Math.round(12 * 600 ** random.next()),
    })
  })
  // Copied into an array once, since the loops below go through it once for every user.
  const users = [...records.users.values()]
  for (const user of users) {
    for (const other of users) {
      // The check for oneself comes first, so no number is drawn for it. Each direction has a draw
      // of its own: that one person follows another says nothing about the way back. The demo
      // account follows about two in five, the others about one in five.
      if (other !== user && random.next() < (user.username === demo.username ? 0.4 : 0.2)) {
        // The date is drawn only for a follow that happens, so a change to the odds above moves
        // all later draws as well.
        user.following.set(other.id, start - random.whole(1, 200) * day)
      }
    }
  }
}
