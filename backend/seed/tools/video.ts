/*
 * Lists the tools that produce video, from a prompt, a still picture, or a face with a voice. The
 * shared builders supply most fields; the hidden measurements and the voice upload are written in
 * place. At seeding, each tool is matched with a clip by its look, and a cover word only replaces
 * the still picture in front of that clip. Prices by duration need a duration field whose values
 * match the keys of the table, so the two should change together.
 */
import { t } from '../texts'
import { durationPrices, type ToolDefinition } from './definition'
import { avoid, duration, photo, prompt, ratio, seed, size, strength, style, tags } from './fields'

/**
 * In text_to_video the default 5 seconds cost 20, the same as costPoints; its price table is a
 * shared constant that seeding stores without copying, so changing it in a record changes the
 * constant. The studio renames its fields, and the references follow: the tags point to
 * 'input.prompt', while size, 'ow' and 'oh' read from 'photo'. Its seed is narrowed to 1 to 10.
 * Tools without prices, such as the talking photo and the loop, get an empty table when they are
 * seeded.
 */
export const videoTools: ToolDefinition[] = [
  {
    name: 'text_to_video',
    toolType: 'video',
    displayName: t(
      'Text to video | टेक्स्ट से वीडियो | 文字から動画 | Criar vídeo | Criar vídeo | 文生视频 | 文生影片',
    ),
    description: t(
      'Write a scene and how the camera moves. | दृश्य और कैमरे की चाल लिखें। | 場面とカメラの動きを書いてください。 | Escreva a cena e o movimento da câmera. | Escreva a cena e o movimento da câmara. | 写下场景和镜头的运动。 | 寫下場景和鏡頭的移動。',
    ),
    output: 'video',
    costPoints: 20,
    prices: durationPrices,
    fields: [
      prompt(),
      tags('prompt'),
      duration(),
      ratio({ defaultValue: '9:16' }),
      style(),
      seed(),
      avoid(),
    ],
    look: 'ocean',
    showcase: true,
    cover: 'text_to_video',
  },
  {
    // Every kind of field that the form engine knows, in one tool that makes sense.
    name: 'photo_to_video_studio',
    toolType: 'video',
    displayName: t(
      'Photo to video studio | फ़ोटो से वीडियो | 写真を動画に | Foto para vídeo | Foto para vídeo | 图生视频工作室 | 圖生影片工作室',
    ),
    description: t(
      'Direct the movement of a still picture in detail. | स्थिर तस्वीर की हर हलचल खुद तय करें। | 静止画の動きを細かく演出できます。 | Dirija cada movimento de uma imagem parada. | Dirija cada movimento de uma imagem parada. | 精细导演一张静止图片的运动。 | 細細指揮靜態圖片裡的每個動作。',
    ),
    output: 'video',
    costPoints: 24,
    prices: { duration: { '5': 10, '10': '20' } },
    fields: [
      prompt({ key: 'input.prompt', maxLength: 200 }),
      tags('input.prompt'),
      photo({ key: 'photo' }),
      size({ fromKey: 'photo' }),
      { key: 'ow', type: 'original_image_width', fromKey: 'photo', hidden: true },
      { key: 'oh', type: 'original_image_height', fromKey: 'photo', hidden: true },
      duration(),
      style(),
      strength({
        label: t('Movement | हलचल | 動きの強さ | Movimento | Movimento | 运动幅度 | 運動幅度'),
      }),
      seed({ key: 'input.seed', sliderMinValue: 1, sliderMaxValue: 10 }),
      avoid({ key: 'neg' }),
    ],
    look: 'clouds',
  },
  {
    name: 'talking_photo',
    toolType: 'video',
    displayName: t(
      'Talking photo | बोलती फ़ोटो | しゃべる写真 | Foto falante | Foto falante | 照片说话 | 照片說話',
    ),
    description: t(
      'A face and a voice: the rest is ours. | एक चेहरा और एक आवाज़, बाकी हम पर। | 顔と声があれば、あとはおまかせ。 | Um rosto e uma voz: o resto é com a gente. | Um rosto e uma voz: o resto é connosco. | 一张脸，一段声音，其余交给我们。 | 一張臉，一段聲音，其餘交給我們。',
    ),
    output: 'video',
    costPoints: 18,
    fields: [
      photo(),
      {
        key: 'voice',
        type: 'audio',
        label: t('Voice | आवाज़ | 声 | Voz | Voz | 声音 | 聲音'),
        required: true,
        fileTypes: ['mp3', 'wav', 'ogg'],
        maxSizeMb: 10,
      },
    ],
    look: 'portrait face',
    cover: 'short_drama',
  },
  {
    name: 'seamless_loop',
    toolType: 'video',
    displayName: t(
      'Endless loop | अंतहीन लूप | ループ動画 | Loop infinito | Ciclo infinito | 无缝循环 | 無縫循環',
    ),
    description: t(
      'A calm background that never ends. | एक शांत पृष्ठभूमि जो कभी खत्म नहीं होती। | 終わりのない、静かな背景動画。 | Um fundo calmo que nunca termina. | Um fundo calmo que nunca acaba. | 永不停歇的宁静背景。 | 永不停歇的寧靜背景。',
    ),
    output: 'video',
    costPoints: 16,
    fields: [prompt(), ratio({ defaultValue: '16:9' }), strength()],
    look: 'flow abstract loop',
  },
]
