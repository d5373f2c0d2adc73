/*
 * Holds eight shortcuts into the app as plain data: a name, where it leads and what is written on
 * it. `targetType` has to be read together with `target`, as the same kind of string names a tool
 * in one entry and a category in another. The texts go through t when the module loads, so the
 * list is ready-made and needs no records.
 */
import type { LocaleTexts } from '../records'
import { t } from './texts'

interface CorePlay {
  /**
   * Not a substitute for `target`: for 'text_to_image' the two are equal, but 'pose' leads to
   * pose_generation_video and 'room' to room_makeover.
   */
  name: string
  /**
   * Decides how `target` is to be read: 'recommendations' is a category, the targets under the
   * other two kinds are tools.
   */
  targetType: 'one-stop-tool' | 'ai-tool' | 'category'
  /** The tool or category it leads to. */
  target: string
  /**
   * Written as one string with seven languages in a fixed order, English first and Traditional
   * Chinese last, so a new text needs all seven parts.
   */
  title: LocaleTexts
  subTitle: LocaleTexts
  /**
   * Left out for the category, which stands for no single tool, and for the comic scripts, which
   * are announced as coming soon. The number is typed in here and not read from the tool's
   * `costPoints`, so it does not follow a change there.
   */
  coin?: number
}

export const corePlays: CorePlay[] = [
  {
    name: 'one_stop',
    targetType: 'one-stop-tool',
    target: 'animate_photo',
    title: t(
      'Bring a photo to life | फ़ोटो में जान डालें | 写真を動かす | Dar vida à foto | Dar vida à foto | 照片动起来 | 照片動起來',
    ),
    subTitle: t(
      'One photo, one tap | एक फ़ोटो, एक टैप | 写真1枚でワンタップ | Uma foto, um toque | Uma foto, um toque | 一张照片，一键完成 | 一張照片，一鍵完成',
    ),
    coin: 10,
  },
  {
    name: 'text_to_image',
    targetType: 'ai-tool',
    target: 'text_to_image',
    title: t(
      'Words to picture | शब्दों से तस्वीर | ことばから画像へ | Palavras em imagem | Palavras em imagem | 文字变画面 | 文字變畫面',
    ),
    subTitle: t(
      'Write a scene, see it | दृश्य लिखिए, देखिए | 書いた場面が目の前に | Escreva a cena e veja | Escreva a cena e veja | 写下场景，立刻看见 | 寫下場景，立刻看見',
    ),
    coin: 6,
  },
  {
    name: 'text_to_video',
    targetType: 'ai-tool',
    target: 'text_to_video',
    title: t(
      'Words to video | शब्दों से वीडियो | ことばから動画へ | Palavras em vídeo | Palavras em vídeo | 文字变视频 | 文字變影片',
    ),
    subTitle: t(
      'With a moving camera | चलते कैमरे के साथ | カメラも動きます | A câmera se move | A câmara move-se | 镜头也会动 | 鏡頭也會動',
    ),
    coin: 20,
  },
  {
    name: 'looks',
    targetType: 'category',
    target: 'recommendations',
    title: t(
      'Change your look | अपना रूप बदलें | 自分を変身させる | Mude seu visual | Mude o seu visual | 换个风格 | 換個風格',
    ),
    subTitle: t(
      'Anime, clay, oil, neon | ऐनिमे, मिट्टी, तैल, नियॉन | アニメ、粘土、油絵 | Anime, massinha, óleo | Anime, barro, óleo | 动漫、黏土、油画、霓虹 | 動漫、黏土、油畫、霓虹',
    ),
  },
  {
    name: 'pose',
    targetType: 'ai-tool',
    target: 'pose_generation_video',
    title: t(
      'Let it dance | इसे नचाएं | 踊らせよう | Faça dançar | Ponha a dançar | 让它跳舞 | 讓它跳舞',
    ),
    subTitle: t(
      'Any photo, any move | कोई भी फ़ोटो, कोई भी चाल | どの写真も踊れます | Qualquer foto dança | Qualquer foto dança | 任意照片，任意动作 | 任意照片，任意動作',
    ),
    coin: 26,
  },
  {
    name: 'talking',
    targetType: 'ai-tool',
    target: 'talking_photo',
    title: t(
      'Let it speak | इसे बोलने दें | しゃべらせよう | Faça falar | Ponha a falar | 让它开口 | 讓它開口',
    ),
    subTitle: t(
      'Your text, their voice | आपके शब्द, उनकी आवाज़ | あなたの言葉で話します | Seu texto, a voz dela | O seu texto, a voz dela | 你写词，它来说 | 你寫詞，它來說',
    ),
    coin: 18,
  },
  {
    name: 'room',
    targetType: 'ai-tool',
    target: 'room_makeover',
    title: t(
      'Redo a room | कमरा नया करें | 部屋を模様替え | Renove um cômodo | Renove uma divisão | 房间焕新 | 房間煥新',
    ),
    subTitle: t(
      'New style, same walls | नया अंदाज़, वही दीवारें | 壁はそのままで一新 | Só muda o estilo | Só muda o estilo | 墙还是那面墙 | 牆還是那面牆',
    ),
    coin: 10,
  },
  {
    name: 'ai_comic_scripts',
    targetType: 'ai-tool',
    target: 'ai_comic_scripts',
    title: t(
      'Comic scripts | कॉमिक स्क्रिप्ट | コミック脚本 | Roteiros de HQ | Guiões de BD | AI 漫剧剧本 | AI 漫畫劇本',
    ),
    subTitle: t('Coming soon | जल्द आ रहा है | 近日公開 | Em breve | Em breve | 即将上线 | 即將上線'),
  },
]
