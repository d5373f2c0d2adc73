/*
 * Fills the home page: post feeds, tabs, popular topics, drama series and banner pictures. The
 * feeds begin with the public posts or just the videos among them, narrow or reorder these and
 * leave the answer to feed. The order is worked out anew for each request and nothing about a
 * visit is stored, so it has to follow from the posts alone. Texts are sent in all languages or,
 * for banners, in the one of the asking page.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { list, ok } from '../envelope'
import { absolute, manifest } from '../media'
import { feed, postsUnder, publicPosts } from '../community/posts'
import { countOf, type LocaleTexts, type Post } from '../records'
import { found, signedIn } from '../request'
import { t } from '../seed/texts'
import { tagView } from '../views/tag'
import { personView } from '../views/user'

export const homepage = new Hono<Api>()

const videos = (c: Call) =>
  publicPosts(c.var.records).filter((post) => post.contentType === 'video')

/** New and liked things first, with a little of everything: the same order on every page of one visit. */
function recommended(posts: Post[]) {
  // Looks random but is fixed for each id, from 0 to 96, so pages of one visit fit together. Id 12
  // gives 95,028 % 97 = 65.
  const chance = (post: Post) => (Number(post.id) * 7919) % 97
  // The lowest value comes first. A post at place 10 with chance 65 and 7 likes gets 15 + 65 - 3 *
  // 6 = 62; without likes it would be 80. Doubling likes + 1 is worth 6, as much as 4 places.
  const worth = (post: Post, place: number) =>
    place * 1.5 + chance(post) - Math.log2(countOf(post.likes) + 1) * 6
  // The first map makes a new array, so the posts passed in keep their order.
  return posts
    .map((post, place) => ({ post, worth: worth(post, place) }))
    .sort((a, b) => a.worth - b.worth)
    .map(({ post }) => post)
}

homepage.get('/homepage/for-you', (c) => feed(c, recommended(publicPosts(c.var.records))))
// The recommended order turned round. Reversing in place is fine here, because recommended returns
// an array of its own.
homepage.get('/recommend', (c) =>
  feed(c, recommended(publicPosts(c.var.records)).reverse(), 'postid'),
)
homepage.get('/feed/plaza', (c) => feed(c, publicPosts(c.var.records), 'postid'))

homepage.get('/homepage/short-videos', (c) => feed(c, recommended(videos(c))))
homepage.get('/homepage/latest-videos', (c) => feed(c, videos(c)))
homepage.get('/homepage/tool-videos', (c) =>
  feed(
    c,
    videos(c).filter((post) => post.toolId !== null),
  ),
)
// Follows are looked up on each request, so a new one counts at once. Whoever follows nobody gets
// no posts.
homepage.get('/homepage/following-videos', (c) => {
  const me = signedIn(c)
  return feed(
    c,
    videos(c).filter((post) => me.following.has(post.authorId)),
  )
})

// Each url names a video route of this file, so a renamed route has to be changed here too. The
// texts list their languages in a fixed order, with English first and traditional Chinese last.
homepage.get('/homepage/tabs', (c) =>
  ok(c, [
    {
      url: '/api/homepage/short-videos',
      tabRole: 'recommend',
      displayName: t('For you | आपके लिए | おすすめ | Para você | Para si | 推荐 | 推薦'),
    },
    {
      url: '/api/homepage/following-videos',
      tabRole: 'following',
      displayName: t('Following | फ़ॉलोइंग | フォロー中 | Seguindo | A seguir | 关注 | 追蹤'),
    },
    {
      url: '/api/homepage/latest-videos',
      tabRole: 'latest',
      displayName: t('Latest | नए | 新着 | Recentes | Recentes | 最新 | 最新'),
    },
    {
      url: '/api/homepage/drama-videos',
      tabRole: 'drama',
      displayName: t('Drama | ड्रामा | ショートドラマ | Drama | Drama | 短剧 | 短劇'),
    },
    {
      url: '/api/homepage/tool-videos',
      tabRole: 'tools',
      displayName: t(
        'Made with AI tools | AI टूल से बने | AIツール作品 | Feitos com IA | Feitos com IA | AI 创作 | AI 創作',
      ),
    },
  ]),
)

homepage.get('/homepage/stars', (c) => {
  const { tags, users } = c.var.records
  const groups = [...tags.values()]
    .filter((tag) => tag.scope === 'topic')
    .map((tag) => {
      // The Set counts an author once per topic, however many posts they have there, and the
      // topics are then sorted by that number.
      const posts = postsUnder(c.var.records, tag.id)
      return { tag, authors: new Set(posts.map((post) => post.authorId)) }
    })
    .sort((a, b) => b.authors.size - a.authors.size)
  return list(c, groups, ({ tag, authors }) => ({
    hashtag: tagView(c, tag),
    users: [...authors].slice(0, 8).flatMap((id) => {
      const user = users.get(id)
      return user ? [personView(c, user)] : []
    }),
  }))
})

/** The first part of each series; the others follow from there. */
homepage.get('/homepage/drama-videos', (c) =>
  feed(
    c,
    videos(c).filter((post) => post.episodeNumber !== null),
  ),
)

homepage.get('/dramas/:id/episodes', (c) => {
  const drama = found(c.var.records.tags.get(c.req.param('id')), 'Series')
  // A series is a tag, and its episodes are the posts that carry it. A post without an episode
  // number sorts as 0, ahead of episode 1.
  const episodes = [...c.var.records.posts.values()].filter((post) =>
    post.tagIds.includes(drama.id),
  )
  return feed(
    c,
    episodes.sort((a, b) => (a.episodeNumber ?? 0) - (b.episodeNumber ?? 0)),
  )
})

/** Where the slides of the creation home lead; the client reads this grammar. */
const links = [
  'inner://creation/tools',
  'inner://community?tab=competition',
  'inner://creation/tools/one-stop',
]

/**
 * The keys are the values the route below accepts in its address; any other has no texts and is
 * refused.
 */
const slogans: Record<string, { title: LocaleTexts; subTitle: LocaleTexts }> = {
  'homepage-banner': {
    title: t(
      'Make something tonight | आज रात कुछ बनाइए | 今夜、何か作ろう | Crie algo hoje à noite | Crie algo esta noite | 今晚，做点什么 | 今晚，做點什麼',
    ),
    subTitle: t(
      'Write a scene or start from a photo | एक दृश्य लिखें या फ़ोटो से शुरू करें | 場面を書くか、写真から始めて | Escreva uma cena ou comece por uma foto | Escreva uma cena ou comece por uma foto | 写下场景，或从一张照片开始 | 寫下場景，或從一張照片開始',
    ),
  },
  'one-stop-banner': {
    title: t(
      'One photo is enough | एक फ़ोटो काफ़ी है | 写真は1枚で十分 | Uma foto basta | Uma foto basta | 一张照片就够了 | 一張照片就夠了',
    ),
    subTitle: t(
      'Choose a look, we do the rest | एक अंदाज़ चुनें, बाकी हम पर | スタイルを選べば、あとはおまかせ | Escolha um estilo, o resto é com a gente | Escolha um estilo, o resto é connosco | 选个风格，其余交给我们 | 選個風格，其餘交給我們',
    ),
  },
}

/** The language of the page that asks, for texts that are sent in one language only. */
function localeOf(c: Call) {
  // The first part of the path is the language: "/pt/creation" splits into "", "pt" and
  // "creation". A missing or unreadable referer, or a page at "/", gives "en".
  const page = c.req.header('referer') ?? ''
  return (URL.canParse(page) && new URL(page).pathname.split('/')[1]) || 'en'
}

homepage.get('/background-images/key/:key', (c) => {
  const id = c.req.param('key')
  const texts = found(slogans[id], 'Picture')
  // The home banner shows every slide, other keys just the last one.
  const slides = id === 'homepage-banner' ? manifest.banners : manifest.banners.slice(-1)
  // A first path part that is no known language finds no text, and English steps in.
  const inLocale = (text: Partial<Record<string, string>>) => text[localeOf(c)] ?? text.en
  // Slides and links are paired by position, so a reordered banner list needs its links reordered
  // as well. A fourth slide would get an empty link.
  return ok(c, {
    id,
    title: inLocale(texts.title),
    subtitle: inLocale(texts.subTitle),
    banner: {
      pc: slides.map(({ pc }) => absolute(c, `/media/${pc}`)),
      h5: slides.map(({ h5 }) => absolute(c, `/media/${h5}`)),
      link: slides.map((_, place) => links[place] ?? ''),
      title: inLocale(texts.title),
      subTitle: inLocale(texts.subTitle),
    },
  })
})

homepage.get('/background-images', (c) => {
  const keys = ['topics', 'competitions', 'creators', 'dynamic']
  const rows = keys.flatMap((key, place) => {
    // The keys take pictures 0, 5, 10 and 15. A key whose picture does not exist is left out: with
    // 12 pictures, "dynamic" would be missing.
    const picture = manifest.pictures[place * 5]
    return picture ? [{ key, image: absolute(c, `/media/${picture.file}`) }] : []
  })
  return list(c, rows, (row) => row)
})
