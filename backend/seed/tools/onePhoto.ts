/*
 * Lists the one-tap styles, which take a photo and give back a picture or a short video. A small
 * helper turns a name, a price, the texts and the look words into a full definition, so the styles
 * differ in little else; the first tool is written out because it needs a second field and a price
 * table, which the helper cannot express. The helper is a constant that runs while the array is
 * being built, so it must stay above it. Every tool here is marked singleInput, including the
 * first with its two fields, so the mark does not mean that the form has one field.
 */
import type { LocaleTexts } from '../../records'
import { t } from '../texts'
import type { ToolDefinition } from './definition'
import { duration, photo } from './fields'

/** One photo in, one look out: the styles of the one-tap page. */
const look = (
  name: string,
  costPoints: number,
  displayName: LocaleTexts,
  description: LocaleTexts,
  looksLike: string,
  cover?: string,
  output: 'image' | 'video' = 'image',
): ToolDefinition => ({
  name,
  toolType: output,
  displayName,
  description,
  output,
  costPoints,
  singleInput: true,
  fields: [photo()],
  look: looksLike,
  cover,
})

/**
 * The helper's arguments go by position, and two pairs are easy to swap without a type error: the
 * two translated texts, and the look words and the cover kind. The video styles pass undefined for
 * the cover only to reach the output after it; toolType follows that output. With no drawn cover
 * they show the still picture of the clip that is chosen by their look. For animate_photo the
 * numeric durations 5 and 10 meet the price keys '5' and '10', as object keys are strings: 5
 * seconds cost 10, equal to costPoints, and 10 seconds cost 25.
 */
export const onePhotoTools: ToolDefinition[] = [
  {
    name: 'animate_photo',
    toolType: 'video',
    displayName: t(
      'Bring a photo to life | फ़ोटो में जान | 写真を動かす | Animar foto | Animar foto | 照片动起来 | 照片動起來',
    ),
    description: t(
      'Wind, hair, water: one tap and it moves. | हवा, बाल, पानी: एक टैप और सब चलने लगे। | 風も髪も水も、ワンタップで動き出します。 | Vento, cabelo, água: um toque e tudo se move. | Vento, cabelo, água: um toque e tudo se move. | 风、发丝、水面，一点就动。 | 風、髮絲、水面，一點就動。',
    ),
    output: 'video',
    costPoints: 10,
    prices: { duration: { '5': 10, '10': 25 } },
    singleInput: true,
    fields: [photo(), duration()],
    look: 'portrait wind',
    cover: 'animate',
  },
  look(
    'film_portrait',
    5,
    t('Film portrait | फ़िल्मी पोर्ट्रेट | フィルム風 | Foto 35 mm | Foto 35 mm | 胶片人像 | 底片人像'),
    t(
      'Grain, warm light, 1994. | दाने, गर्म रोशनी, 1994। | 粒子と暖かい光、1994年。 | Grão, luz quente, 1994. | Grão, luz quente, 1994. | 颗粒、暖光、1994 年。 | 顆粒、暖光、1994 年。',
    ),
    'portrait autumn warm',
    'seasons',
  ),
  look(
    'anime_portrait',
    5,
    t('Anime me | मेरा ऐनिमे रूप | アニメの私 | Eu em anime | Eu em anime | 变身动漫 | 變身動漫'),
    t(
      'You, third episode, rooftop scene. | आप, तीसरा एपिसोड, छत वाला दृश्य। | 第3話、屋上のシーンのあなた。 | Você, episódio três, cena do terraço. | Terceiro episódio, cena do terraço. | 第三集，天台上的你。 | 第三集，天台上的你。',
    ),
    'portrait dreamy surreal',
    'style',
  ),
  look(
    'clay_portrait',
    6,
    t('Clay figure | मिट्टी का पुतला | クレイ人形 | Massinha | Plasticina | 黏土小人 | 黏土小人'),
    t(
      'Thumbprints included. | अंगूठे के निशान सहित। | 指の跡までそのまま。 | Com marcas de dedo e tudo. | Com marcas de dedo e tudo. | 连指纹都在。 | 連指紋都在。',
    ),
    'cute animal pastel',
    'clay',
  ),
  look(
    'oil_portrait',
    6,
    t('Oil painting | तैल चित्र | 油絵 | Pintura a óleo | Pintura a óleo | 古典油画 | 古典油畫'),
    t(
      'A place on the wall of a quiet museum. | किसी शांत संग्रहालय की दीवार पर जगह। | 静かな美術館の壁に飾られるように。 | Um lugar na parede de um museu tranquilo. | Um lugar na parede de um museu tranquilo. | 像挂在安静的美术馆里。 | 像掛在安靜的美術館裡。',
    ),
    'portrait gold warm',
    'paint',
  ),
  look(
    'neon_portrait',
    7,
    t('Neon night | नियॉन रात | ネオンの夜 | Noite neon | Noite néon | 霓虹之夜 | 霓虹之夜'),
    t(
      'Rain, pink light, no umbrella. | बारिश, गुलाबी रोशनी, छाता नहीं। | 雨とピンクの光、傘はなし。 | Chuva, luz rosa, sem guarda-chuva. | Chuva, luz rosa, sem guarda-chuva. | 雨、粉色的光、没带伞。 | 雨、粉色的光、沒帶傘。',
    ),
    'portrait neon cyberpunk',
    'cyberpunk',
  ),
  look(
    'old_photo_repair',
    8,
    t(
      'Repair an old photo | फ़ोटो सुधारें | 写真を修復 | Restaurar | Restaurar | 老照片修复 | 老照片修復',
    ),
    t(
      'Scratches go, memories stay. | खरोंचें जाएं, यादें रहें। | 傷は消えて、思い出は残る。 | Os riscos saem, as lembranças ficam. | Os riscos saem, as memórias ficam. | 划痕消失，回忆留下。 | 劃痕消失，回憶留下。',
    ),
    'portrait calm',
    'age',
  ),
  look(
    'id_photo',
    3,
    t('ID photo | पहचान पत्र फ़ोटो | 証明写真 | Foto 3x4 | Tipo passe | 证件照 | 證件照'),
    t(
      'Looks like you on a good day. | जैसे किसी अच्छे दिन के आप। | 調子のいい日のあなた。 | Parece você em um dia bom. | Parece você num dia bom. | 状态最好的那天的你。 | 狀態最好的那天的你。',
    ),
    'portrait',
    'portrait',
  ),
  look(
    'sea_breeze',
    12,
    t('Sea breeze | समुद्री हवा | 海風 | Brisa do mar | Brisa do mar | 海风拂面 | 海風拂面'),
    t(
      'Hair moves, gulls optional. | बाल उड़ें, पक्षी आपकी मर्ज़ी। | 髪がなびく。カモメはお好みで。 | O cabelo balança, gaivotas opcionais. | O cabelo ondula, gaivotas opcionais. | 发丝飞扬，海鸥随意。 | 髮絲飛揚，海鷗隨意。',
    ),
    'sea waves boat',
    undefined,
    'video',
  ),
  look(
    'first_snow',
    12,
    t('First snow | पहली बर्फ़ | 初雪 | Primeira neve | Primeira neve | 初雪 | 初雪'),
    t(
      'Large flakes, slow camera. | बड़े फाहे, धीमा कैमरा। | 大きな雪と、ゆっくりしたカメラ。 | Flocos grandes, câmera lenta. | Flocos grandes, câmara lenta. | 大片雪花，缓慢镜头。 | 大片雪花，緩慢鏡頭。',
    ),
    'mountain mist landscape',
    undefined,
    'video',
  ),
  look(
    'pull_back',
    14,
    t(
      'Pull back into space | अंतरिक्ष तक दूर | 宇宙まで引く | Até o espaço | Até ao espaço | 拉远至太空 | 拉遠至太空',
    ),
    t(
      'From your face to the stars in five seconds. | पांच सेकंड में चेहरे से तारों तक। | 5秒で、あなたの顔から星空へ。 | Do seu rosto às estrelas em cinco segundos. | Do seu rosto às estrelas em cinco segundos. | 五秒，从你的脸到群星。 | 五秒，從你的臉到群星。',
    ),
    'planet space stars',
    undefined,
    'video',
  ),
  look(
    'rain_window',
    11,
    t(
      'Behind a rainy window | बारिश में | 雨の窓越しに | Dia de chuva | Dia de chuva | 雨窗之后 | 雨窗之後',
    ),
    t(
      'Drops run, thoughts too. | बूंदें बहें, ख़याल भी। | 雨粒も、思いも流れる。 | As gotas correm, os pensamentos também. | As gotas correm, os pensamentos também. | 雨滴滑落，思绪也是。 | 雨滴滑落，思緒也是。',
    ),
    'rain neon city',
    undefined,
    'video',
  ),
]
