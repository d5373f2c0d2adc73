/*
 * Lists the tools for stories, music and scripts, along with two picture tools. None of them names
 * a drawn cover or asks for wide pictures, so their covers come from the look words alone and
 * their banners stay empty. As the last list with any entries it takes the numbers 26 to 30, and a
 * tool added at its end leaves the existing ids as they are.
 */
import { t } from '../texts'
import type { ToolDefinition } from './definition'
import { prompt, style } from './fields'

/**
 * The prompt builder serves as a larger text box here: novel and ai-audio change its key, type,
 * rows and length but keep it required. The tone field is a style with its own three options, so
 * it names a default among them, 'warm', and turns off the search. For daily_surprise, fields is
 * null and not an empty list; the type allows both, so code that reads fields must handle null. An
 * inactive tool such as sketch_lab is still stored and uses up a number; its isActive is simply
 * false.
 */
export const wordTools: ToolDefinition[] = [
  {
    name: 'novel',
    toolType: 'text',
    displayName: t('Short story | लघु कथा | 短い物語 | Conto | Conto | 短篇小说 | 短篇小說'),
    description: t(
      'An idea in, a page to read out loud. | एक विचार दें, सुनाने लायक एक पन्ना पाएं। | アイデアひとつで、読み聞かせたくなる一頁に。 | Uma ideia vira uma página para ler em voz alta. | Uma ideia torna-se uma página para ler em voz alta. | 一个点子，变成一页想读出声的故事。 | 一個點子，變成一頁想讀出聲的故事。',
    ),
    output: 'text',
    costPoints: 3,
    fields: [
      prompt({ key: 'description', type: 'textarea', rows: 5, maxLength: 1000 }),
      style({
        key: 'tone',
        defaultValue: 'warm',
        showSearch: false,
        label: t('Tone | लहजा | 語り口 | Tom | Tom | 语气 | 語氣'),
        options: [
          {
            value: 'warm',
            label: t('Warm | आत्मीय | あたたかい | Acolhedor | Acolhedor | 温暖 | 溫暖'),
          },
          {
            value: 'dry',
            label: t(
              'Dry humour | सूखा हास्य | とぼけた味 | Humor seco | Humor seco | 冷幽默 | 冷幽默',
            ),
          },
          {
            value: 'eerie',
            label: t('Eerie | रहस्यमय | 不気味 | Sinistro | Sinistro | 诡异 | 詭異'),
          },
        ],
      }),
    ],
    look: 'book still life',
  },
  {
    name: 'ai-audio',
    toolType: 'audio',
    displayName: t(
      'Little melody | छोटी धुन | 小さなメロディ | Melodia | Melodia | 小旋律 | 小旋律',
    ),
    description: t(
      'A few seconds of music for your clip. | आपकी क्लिप के लिए कुछ सेकंड का संगीत। | 動画に添える、数秒の音楽。 | Alguns segundos de música para o seu clipe. | Alguns segundos de música para o seu clipe. | 为短片配上几秒音乐。 | 為短片配上幾秒音樂。',
    ),
    output: 'audio',
    costPoints: 4,
    fields: [prompt({ key: 'text', type: 'textarea', rows: 3, maxLength: 300 })],
    look: 'music waves abstract',
  },
  {
    name: 'ai_comic_scripts',
    toolType: 'text',
    displayName: t(
      'Comic scripts | कॉमिक स्क्रिप्ट | コミック脚本 | Roteiros de HQ | Guiões de BD | AI 漫剧剧本 | AI 漫畫劇本',
    ),
    description: t(
      'Panels and dialogue for your next comic. | आपकी अगली कॉमिक के पैनल और संवाद। | 次のコミックのコマ割りとせりふ。 | Quadros e diálogos para sua próxima HQ. | Vinhetas e diálogos para a sua próxima BD. | 为下一部漫画写分镜和对白。 | 為下一部漫畫寫分鏡和對白。',
    ),
    output: 'text',
    costPoints: 5,
    fields: [prompt()],
    look: 'comic paper-cut',
  },
  {
    name: 'daily_surprise',
    toolType: 'image',
    displayName: t(
      'Surprise me | मुझे चौंकाएं | おまかせ | Surpreenda-me | Surpreenda-me | 给我惊喜 | 給我驚喜',
    ),
    description: t(
      'Nothing to fill in. | कुछ भरना नहीं है। | 入力はいりません。 | Nada para preencher. | Nada para preencher. | 什么都不用填。 | 什麼都不用填。',
    ),
    output: 'image',
    costPoints: 2,
    fields: null,
    look: 'abstract fractal',
  },
  {
    name: 'sketch_lab',
    toolType: 'image',
    displayName: t(
      'Sketch lab | स्केच लैब | スケッチラボ | Laboratório de esboços | Laboratório de esboços | 草图实验室 | 草圖實驗室',
    ),
    description: t(
      'Back soon. | जल्द वापसी। | 近日再開。 | Volta em breve. | Volta em breve. | 即将回归。 | 即將回歸。',
    ),
    output: 'image',
    costPoints: 2,
    isActive: false,
    fields: [prompt()],
    look: 'ink sketch',
  },
]
