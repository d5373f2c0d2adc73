/*
 * Lists the tools that make or change still pictures, as plain data put together from the shared
 * field builders. Each entry is a form, a price and the words that choose its pictures; seeding
 * turns it into a stored record with an id, a category and a cover. The builders run once, when
 * the module loads, and each call makes its own field, so changing one tool's form leaves the
 * others alone. This list is seeded first and its six tools take the numbers 1 to 6, so adding one
 * here moves the ids of the tools in every later list.
 */
import { t } from '../texts'
import type { ToolDefinition } from './definition'
import { avoid, photo, prompt, ratio, seed, size, strength, style, tags } from './fields'

/**
 * Fields that point at others do so by key: image_to_image leaves photo() its key 'source_path',
 * and its size and two hidden measurements read from that name. In scene_blend the photo becomes
 * 'refs' and takes two or three pictures. The interior style swaps in its own options, so it also
 * names a default, 'japandi'; the poster's shorter ratio list can keep the default '3:4' because
 * it still holds it. For picture_upscale the price keys match the option values: '2' costs 4, the
 * same as costPoints, and '4' costs 9. Entries without a cover word get one chosen by their look.
 */
export const imageTools: ToolDefinition[] = [
  {
    name: 'text_to_image',
    toolType: 'image',
    displayName: t(
      'Text to image | टेक्स्ट से इमेज | 文字から画像 | Criar imagem | Criar imagem | 文生图 | 文生圖',
    ),
    description: t(
      'Write a scene, get a picture. | दृश्य लिखिए, तस्वीर पाइए। | 場面を書くだけで絵になります。 | Escreva uma cena e receba uma imagem. | Escreva uma cena e receba uma imagem. | 写下场景，得到画面。 | 寫下場景，得到畫面。',
    ),
    output: 'image',
    costPoints: 6,
    fields: [prompt(), tags('prompt'), style(), ratio(), seed(), avoid()],
    look: 'landscape mountain',
    showcase: true,
    cover: 'text_to_image',
  },
  {
    name: 'image_to_image',
    toolType: 'image',
    displayName: t(
      'Repaint a photo | फ़ोटो को नया रूप | 写真を描き直す | Repintar foto | Repintar foto | 图生图 | 圖生圖',
    ),
    description: t(
      'Keep the composition, change everything else. | संरचना वही, बाकी सब नया। | 構図はそのまま、雰囲気を一新。 | Mantenha a composição e mude todo o resto. | Mantenha a composição e mude tudo o resto. | 保留构图，其余焕然一新。 | 保留構圖，其餘煥然一新。',
    ),
    output: 'image',
    costPoints: 8,
    fields: [
      photo(),
      prompt(),
      tags('prompt'),
      style(),
      strength(),
      size({ fromKey: 'source_path' }),
      { key: 'original_width', type: 'original_image_width', fromKey: 'source_path', hidden: true },
      {
        key: 'original_height',
        type: 'original_image_height',
        fromKey: 'source_path',
        hidden: true,
      },
      seed(),
      avoid(),
    ],
    look: 'painting ink',
    showcase: true,
  },
  {
    name: 'scene_blend',
    toolType: 'image',
    displayName: t(
      'Blend pictures | तस्वीरें मिलाएं | 写真をひとつに | Unir imagens | Unir imagens | 多图融合 | 多圖融合',
    ),
    description: t(
      'Two or three pictures become one scene. | दो-तीन तस्वीरों से एक दृश्य। | 2〜3枚の写真がひとつの場面に。 | Duas ou três imagens viram uma só cena. | Duas ou três imagens tornam-se uma só cena. | 两三张图片融成一个场景。 | 兩三張圖片融成一個場景。',
    ),
    output: 'image',
    costPoints: 14,
    fields: [
      photo({
        key: 'refs',
        label: t('Pictures | तस्वीरें | 画像 | Imagens | Imagens | 参考图 | 參考圖'),
        minCount: 2,
        maxCount: 3,
      }),
      prompt({ required: false }),
      ratio({ defaultValue: '1:1' }),
    ],
    look: 'collage abstract',
    cover: 'underwater',
  },
  {
    name: 'room_makeover',
    toolType: 'image',
    displayName: t(
      'Room makeover | कमरे की सजावट | 部屋の模様替え | Redecorar | Redecorar | 房间改造 | 房間改造',
    ),
    description: t(
      'See your room in another style before you buy a lamp. | लैंप खरीदने से पहले कमरे को नए अंदाज़ में देखें। | 照明を買う前に、別の雰囲気の部屋を試せます。 | Veja seu quarto em outro estilo antes de comprar a luminária. | Veja a sua divisão noutro estilo antes de comprar o candeeiro. | 买灯之前，先看看房间换种风格的样子。 | 買燈之前，先看看房間換種風格的樣子。',
    ),
    output: 'image',
    costPoints: 10,
    fields: [
      photo(),
      style({
        key: 'interior',
        type: 'option_group',
        columns: 3,
        options: [
          { value: 'japandi', label: 'Japandi' },
          { value: 'loft', label: 'Loft', badge: t('New | नया | 新着 | Novo | Novo | 新 | 新') },
          { value: 'bohemian', label: 'Boho', vipLabel: true },
        ],
        defaultValue: 'japandi',
      }),
      strength({
        label: t(
          'Keep furniture | फ़र्नीचर रखें | 家具を残す | Manter os móveis | Manter os móveis | 保留家具 | 保留家具',
        ),
      }),
    ],
    look: 'room interior isometric',
  },
  {
    name: 'poster_design',
    toolType: 'image',
    displayName: t('Poster | पोस्टर | ポスター | Pôster | Cartaz | 海报设计 | 海報設計'),
    description: t(
      'A headline, a mood, a poster. | एक शीर्षक, एक मूड, एक पोस्टर। | 見出しと雰囲気だけでポスターに。 | Um título, um clima, um pôster. | Um título, um ambiente, um cartaz. | 一句标题，一种情绪，一张海报。 | 一句標題，一種情緒，一張海報。',
    ),
    output: 'image',
    costPoints: 9,
    fields: [
      {
        key: 'headline',
        type: 'input',
        label: t('Headline | शीर्षक | 見出し | Título | Título | 标题 | 標題'),
        required: true,
        rows: 1,
        maxLength: 40,
      },
      prompt({ label: t('Mood | मूड | 雰囲気 | Clima | Ambiente | 氛围 | 氛圍') }),
      ratio({ options: ['3:4', '9:16', '1:1'].map((value) => ({ value, label: value })) }),
      seed(),
    ],
    look: 'art-deco poster',
    cover: 'space',
  },
  {
    name: 'picture_upscale',
    toolType: 'image',
    displayName: t(
      'Sharper and larger | और साफ़, और बड़ा | 高画質化 | Mais nítida e maior | Mais nítida e maior | 高清放大 | 高畫質放大',
    ),
    description: t(
      'Small pictures grow without falling apart. | छोटी तस्वीरें बिना बिगड़े बड़ी होती हैं। | 小さな画像を、崩さず大きく。 | Imagens pequenas crescem sem se desfazer. | Imagens pequenas crescem sem se desfazer. | 小图放大，细节不散。 | 小圖放大，細節不散。',
    ),
    output: 'image',
    costPoints: 4,
    prices: { scale: { '2': 4, '4': 9 } },
    singleInput: true,
    fields: [
      photo(),
      {
        key: 'scale',
        type: 'option_group',
        label: t('Enlarge | कितना बड़ा | 倍率 | Ampliar | Ampliar | 放大倍数 | 放大倍數'),
        options: [
          { value: '2', label: '2x' },
          { value: '4', label: '4x', vLabel: true },
        ],
        defaultValue: '2',
      },
    ],
    look: 'crystals glass macro',
  },
]
