/*
 * Builds the form fields that the tool lists put together. Each builder returns a fresh object
 * with defaults and, except for the tags, spreads the caller's changes over them last. The merge
 * is shallow: a new options list or limit replaces the old one whole, and a key passed as
 * undefined blanks its default. Changes accepts any key, so a misspelt one is added without a type
 * error. Fields refer to one another by key, so renaming one means updating those that point at
 * it.
 */
import type { ToolField } from '../../records'
import { t } from '../texts'

/** The fields that several tools share; a tool names what it wants different. */
type Changes = Record<string, unknown>

/**
 * Tools that rename the key must pass the same name to tags, as the studio does with
 * 'input.prompt' in both. Required unless the caller says otherwise.
 */
export const prompt = (changes: Changes = {}): ToolField => ({
  key: 'prompt',
  type: 'advanced_input',
  label: t('Prompt | प्रॉम्प्ट | プロンプト | Prompt | Prompt | 提示词 | 提示詞'),
  placeholder: t(
    'Describe what you see before your eyes | जो आप मन में देख रहे हैं, उसे लिखें | 思い描いている場面を書いてください | Descreva a cena que você imagina | Descreva a cena que imagina | 描述你脑海中的画面 | 描述你腦海中的畫面',
  ),
  required: true,
  maxLength: 800,
  ...changes,
})

/**
 * Takes the key of the text field it belongs to instead of changes.
 */
export const tags = (to: string): ToolField => ({
  key: 'tags',
  type: 'label_input',
  label: t(
    'Quick tags | झटपट टैग | クイックタグ | Tags rápidas | Etiquetas rápidas | 灵感标签 | 靈感標籤',
  ),
  to,
})

/**
 * Other fields name this one in fromKey, by 'source_path' unless the key is changed. Passing
 * fileTypes replaces the list and does not extend it.
 */
export const photo = (changes: Changes = {}): ToolField => ({
  key: 'source_path',
  type: 'image',
  label: t('Your photo | आपकी फ़ोटो | あなたの写真 | Sua foto | A sua foto | 你的照片 | 你的照片'),
  tips: t(
    'A clear, well lit picture gives the best result. | साफ़ और अच्छी रोशनी वाली तस्वीर से सबसे अच्छा नतीजा मिलता है। | 明るくはっきりした写真ほど仕上がりがきれいです。 | Uma foto nítida e bem iluminada dá o melhor resultado. | Uma foto nítida e bem iluminada dá o melhor resultado. | 清晰、光线充足的照片效果最好。 | 清晰、光線充足的照片效果最好。',
  ),
  position: 'top',
  required: true,
  fileTypes: ['jpg', 'jpeg', 'png', 'webp'],
  maxSizeMb: 10,
  ...changes,
})

/**
 * Both limits are multiples of the step: 256 is 32 steps of 8 and 2048 is 256 steps. It has no
 * fromKey until the caller gives one.
 */
export const size = (changes: Changes = {}): ToolField => ({
  key: 'size',
  type: 'image_ratio',
  label: t('Size | आकार | サイズ | Tamanho | Tamanho | 尺寸 | 尺寸'),
  step: 8,
  widthLimit: { min: 256, max: 2048 },
  heightLimit: { min: 256, max: 2048 },
  ...changes,
})

/**
 * A caller that replaces the options must keep '3:4' among them or pass another defaultValue.
 */
export const ratio = (changes: Changes = {}): ToolField => ({
  key: 'ratio',
  type: 'option_group',
  mode: 'ratio',
  label: t('Format | अनुपात | 縦横比 | Formato | Formato | 画面比例 | 畫面比例'),
  options: ['1:1', '3:4', '4:3', '9:16', '16:9'].map((value) => ({ value, label: value })),
  defaultValue: '3:4',
  ...changes,
})

/** Its values have their prices in the tool's table: `durationPrices`. */
export const duration = (changes: Changes = {}): ToolField => ({
  key: 'duration',
  type: 'option_group',
  mode: 'text',
  label: t('Duration | अवधि | 長さ | Duração | Duração | 时长 | 時長'),
  options: [
    { value: 5, label: '5s' },
    { value: 10, label: '10s' },
  ],
  defaultValue: 5,
  ...changes,
})

/**
 * Has no defaultValue, so a tool with its own options adds one that matches them. showSearch stays
 * true unless it is changed too, even when the type is.
 */
export const style = (changes: Changes = {}): ToolField => ({
  key: 'style',
  type: 'select',
  label: t('Style | शैली | スタイル | Estilo | Estilo | 风格 | 風格'),
  options: [
    {
      value: 'auto',
      label: t('Automatic | अपने आप | おまかせ | Automático | Automático | 自动 | 自動'),
    },
    {
      value: 'photo',
      label: t('Photograph | फ़ोटोग्राफ़ | 写真 | Fotografia | Fotografia | 写实摄影 | 寫實攝影'),
    },
    {
      value: 'film',
      label: t(
        'Film still | फ़िल्म दृश्य | 映画のワンシーン | Cena de filme | Cena de filme | 电影感 | 電影感',
      ),
    },
    { value: 'anime', label: t('Anime | ऐनिमे | アニメ | Anime | Anime | 动漫 | 動漫') },
    {
      value: 'ink',
      label: t(
        'Ink painting | स्याही चित्र | 水墨画 | Pintura a nanquim | Pintura a tinta-da-china | 水墨 | 水墨',
      ),
    },
    {
      value: 'clay',
      label: t(
        'Clay figure | मिट्टी की आकृति | クレイ人形 | Boneco de massinha | Boneco de plasticina | 黏土 | 黏土',
      ),
    },
  ],
  showSearch: true,
  ...changes,
})

/**
 * Steps of 0.1 from 0 to 1 give eleven positions; the default is the seventh.
 */
export const strength = (changes: Changes = {}): ToolField => ({
  key: 'strength',
  type: 'slider',
  label: t('Strength | तीव्रता | 強さ | Intensidade | Intensidade | 强度 | 強度'),
  min: 0,
  max: 1,
  step: 0.1,
  defaultValue: 0.6,
  ...changes,
})

/**
 * Neither required nor given a default, so it can stay empty. Callers may narrow the range, as the
 * studio does with 1 to 10.
 */
export const seed = (changes: Changes = {}): ToolField => ({
  key: 'seed',
  type: 'number',
  label: t('Seed | सीड | シード値 | Semente | Semente | 随机种子 | 隨機種子'),
  tips: t(
    'The same number with the same prompt gives a similar picture again. | एक ही प्रॉम्प्ट के साथ वही संख्या फिर मिलती-जुलती तस्वीर देती है। | 同じ数字と同じプロンプトで、似た絵がもう一度できます。 | O mesmo número com o mesmo prompt gera uma imagem parecida. | O mesmo número com o mesmo prompt gera uma imagem parecida. | 相同数字加相同提示词，会得到相近的画面。 | 相同數字加相同提示詞，會得到相近的畫面。',
  ),
  sliderMinValue: 1,
  sliderMaxValue: 999999,
  advancedSetting: true,
  ...changes,
})

/**
 * Optional, unlike the prompt: it sets no required flag and brings a switch of its own.
 */
export const avoid = (changes: Changes = {}): ToolField => ({
  key: 'negative_prompt',
  type: 'textarea',
  label: t(
    'Leave out | क्या न हो | 入れたくないもの | O que evitar | O que evitar | 不想出现的内容 | 不想出現的內容',
  ),
  placeholder: t(
    'Text, blur, extra fingers … | लिखावट, धुंधलापन, अतिरिक्त उंगलियां … | 文字、ぼけ、余分な指 … | Texto, desfoque, dedos a mais … | Texto, desfocagem, dedos a mais … | 文字、模糊、多余的手指…… | 文字、模糊、多餘的手指……',
  ),
  rows: 3,
  maxLength: 300,
  showEnableSwitch: true,
  advancedSetting: true,
  ...changes,
})
