/*
 * Prepares the rules of the competitions as one complete list per locale. The texts are written
 * the other way round, one string holding all languages, and t takes it apart. perLocale then
 * turns the table over, picking one language from each rule per pass. All of it is built once,
 * when the module loads, and nothing in it depends on a particular competition.
 */
import type { LocaleTexts } from '../records'
import { locales, t } from './texts'

/**
 * The languages stand in the same order in each string: English, Hindi, Japanese, Brazilian and
 * European Portuguese, Simplified and Traditional Chinese. A part left out or swapped would put a
 * text under the wrong language, so equal Portuguese texts still have to be written twice.
 */
const sections = [
  {
    title: t(
      'How to enter | भाग कैसे लें | 参加方法 | Como participar | Como participar | 如何参赛 | 如何參賽',
    ),
    content: t(
      'Publish a picture or a video with the tag of the competition.\nAs many as you like. | प्रतियोगिता के टैग के साथ इमेज या वीडियो पोस्ट करें।\nजितने चाहें उतने। | コンテストのタグを付けて画像か動画を投稿。\n何点でも応募できます。 | Publique uma imagem ou um vídeo com a tag do concurso.\nQuantos você quiser. | Publique uma imagem ou um vídeo com a etiqueta do concurso.\nTantos quantos quiser. | 带上大赛标签发布图片或视频。\n数量不限。 | 帶上大賽標籤發布圖片或影片。\n數量不限。',
    ),
  },
  {
    title: t(
      'Who can take part | कौन भाग ले सकता है | 参加できる人 | Quem pode participar | Quem pode participar | 谁可以参加 | 誰可以參加',
    ),
    content: t(
      'Anyone with a verified e-mail address. | जिसके पास अकाउंट और सत्यापित ईमेल हो। | アカウントとメール認証があれば誰でも。 | Quem tem conta e e-mail verificado. | Quem tem conta e e-mail verificado. | 拥有账号并验证过邮箱的所有人。 | 擁有帳號並驗證過電子郵件的所有人。',
    ),
  },
  {
    title: t(
      'What counts | क्या मान्य है | 対象となる作品 | O que vale | O que conta | 有效作品 | 有效作品',
    ),
    content: t(
      'Work of your own, made with our tools and published before the end. | आपका अपना क्रिएशन, जो हमारे टूल से बना हो और समाप्ति से पहले पोस्ट हुआ हो। | 当サービスのツールで自作し、期間内に投稿した作品。 | Obras suas, feitas com as nossas ferramentas e publicadas antes do fim. | Obras suas, feitas com as nossas ferramentas e publicadas antes do fim. | 使用本平台工具原创、并在截止前发布的作品。 | 使用本平台工具原創、並在截止前發布的作品。',
    ),
  },
  {
    title: t('Prizes | इनाम | 賞品 | Prêmios | Prémios | 奖励 | 獎勵'),
    content: t(
      'The coins are in your account three days after the end at the latest. | समाप्ति के तीन दिन के भीतर कॉइन आपके अकाउंट में होंगे। | コインは終了後3日以内に付与されます。 | As moedas entram na sua conta em até três dias após o fim. | As moedas chegam à sua conta até três dias após o fim. | 金币将在大赛结束后三天内到账。 | 金幣將在大賽結束後三天內入帳。',
    ),
  },
]

const rankingRules = [
  {
    title: t('Heat | लोकप्रियता | 人気度 | Popularidade | Popularidade | 热度 | 熱度'),
    content: t(
      'Likes, favorites and views of an entry add up to its heat. | लाइक, पसंदीदा और व्यू मिलकर लोकप्रियता बनाते हैं। | いいね、お気に入り、再生数の合計が人気度になります。 | Curtidas, favoritos e visualizações somam a popularidade. | Gostos, favoritos e visualizações somam a popularidade. | 点赞、收藏和浏览共同构成热度。 | 按讚、收藏和瀏覽共同構成熱度。',
    ),
  },
  {
    title: t('Fair play | ईमानदारी | フェアプレー | Jogo limpo | Jogo limpo | 公平竞争 | 公平競爭'),
    content: t(
      'Bought or traded likes are taken out again. | ख़रीदे या बदले गए लाइक हटा दिए जाते हैं। | 購入・交換された「いいね」は取り消されます。 | Curtidas compradas ou trocadas são descontadas. | Gostos comprados ou trocados são descontados. | 购买或互换的点赞会被剔除。 | 購買或互換的按讚會被剔除。',
    ),
  },
]

/**
 * This is a sentence to read, not a calculation. By it, 10 likes, 4 favorites and 200 views make
 * 20 + 12 + 10 = 42.
 */
const formula = [
  t(
    'Heat = likes × 2 + favorites × 3 + views ÷ 20 | लोकप्रियता = लाइक × 2 + पसंदीदा × 3 + व्यू ÷ 20 | 人気度 = いいね × 2 + お気に入り × 3 + 再生数 ÷ 20 | Popularidade = curtidas × 2 + favoritos × 3 + visualizações ÷ 20 | Popularidade = gostos × 2 + favoritos × 3 + visualizações ÷ 20 | 热度 = 点赞 × 2 + 收藏 × 3 + 浏览 ÷ 20 | 熱度 = 按讚 × 2 + 收藏 × 3 + 瀏覽 ÷ 20',
  ),
]

type Locale = (typeof locales)[number]

/**
 * Calls `rows` once for each locale and files the result under the locale's code, so a locale
 * added to `locales` gets its list without a change here.
 */
const perLocale = <Row>(rows: (locale: Locale) => Row[]) =>
  Object.fromEntries(locales.map((locale) => [locale, rows(locale)]))

/**
 * Ids count from 1 in the order of the list and are equal in all languages, so id 2 means the same
 * rule in each. Sections and ranking rules both start at 1, which makes an id unique only within
 * its own list.
 */
const numbered = (rules: { title: LocaleTexts; content: LocaleTexts }[]) =>
  perLocale((locale) =>
    rules.map(({ title, content }, place) => ({
      id: place + 1,
      title: title[locale],
      content: content[locale],
    })),
  )

/** Every competition has the same rules, sent in all languages at once. */
export const competitionRules = {
  sections: numbered(sections),
  rankingRules: numbered(rankingRules),
  formulaItems: perLocale((locale) => formula.map((line) => line[locale])),
}
