/*
 * Fills the records with tool categories and their tools from the definitions beside it. One pass
 * over the category list stores each category, then its tools, which point back by category id. A
 * running count across categories supplies each tool's id and varies its automatic cover, so the
 * order of the lists is part of the result.
 */
import { manifest, seedMedia } from '../media'
import { byFit } from '../making/match'
import type { LocaleTexts, Media, Records } from '../records'
import { t } from './texts'
import type { ToolDefinition } from './tools/definition'
import { imageTools } from './tools/image'
import { onePhotoTools } from './tools/onePhoto'
import { poseTools } from './tools/pose'
import { videoTools } from './tools/video'
import { wordTools } from './tools/words'

/**
 * Position matters: inserting or moving an entry renumbers the categories after it, and the tools
 * that follow.
 */
const categories: {
  name: string
  displayName: LocaleTexts
  tools: ToolDefinition[]
  /**
   * Left out means active; the value is not handed down to the category's tools.
   */
  isActive?: false
}[] = [
  {
    name: 'image',
    displayName: t('Image | इमेज | 画像 | Imagem | Imagem | 图片 | 圖片'),
    tools: imageTools,
  },
  {
    name: 'video',
    displayName: t('Video | वीडियो | 動画 | Vídeo | Vídeo | 视频 | 影片'),
    tools: videoTools,
  },
  {
    // The one-tap page asks for its styles by this name.
    name: 'recommendations',
    displayName: t(
      'One photo, one tap | एक फ़ोटो, एक टैप | 写真1枚でワンタップ | Uma foto, um toque | Uma foto, um toque | 一键换风格 | 一鍵換風格',
    ),
    tools: onePhotoTools,
  },
  {
    name: 'pose',
    displayName: t(
      'Pose and dance | पोज़ और डांस | ポーズとダンス | Pose e dança | Pose e dança | 姿势与舞蹈 | 姿勢與舞蹈',
    ),
    tools: poseTools,
  },
  {
    name: 'words',
    displayName: t(
      'Words and sound | शब्द और ध्वनि | ことばと音 | Palavras e som | Palavras e som | 文字与声音 | 文字與聲音',
    ),
    tools: wordTools,
  },
  {
    name: 'laboratory',
    displayName: t('Laboratory | प्रयोगशाला | 実験室 | Laboratório | Laboratório | 实验室 | 實驗室'),
    tools: [],
    isActive: false,
  },
]

/** 19 digits: as JSON numbers they would lose their last ones. */
const longId = (family: 18 | 19, place: number) => `${family}${String(place).padStart(17, '0')}`

export function seedTools(records: Records) {
  // Declared outside the loop so that numbering runs on: six image tools take 1 to 6, and the
  // first video tool gets 7.
  let place = 0
  categories.forEach(({ name, displayName, tools, isActive = true }, index) => {
    const categoryId = longId(18, index + 1)
    records.toolCategories.push({ id: categoryId, name, displayName, isActive })
    for (const definition of tools) {
      // Optional settings get their defaults here, so stored tools have definite values. This
      // isActive is the tool's own and hides the category's.
      const { isActive = true, singleInput = false, prices = {}, ...tool } = definition
      const id = longId(19, ++place)
      const cover = coverOf(id, definition, place)
      // cover comes after the spread because it must replace the definition's cover word with the
      // finished media.
      records.tools.set(id, {
        ...tool,
        id,
        categoryId,
        cover,
        banners: definition.showcase ? widePictures(definition.look) : [],
        isActive,
        singleInput,
        prices,
      })
    }
  })
}

/**
 * Strictly wider than 1.5 to 1: 1920x1080 passes, 1500x1000 does not. Fewer than three matches
 * give a shorter list.
 */
const widePictures = (look: string) =>
  byFit(
    manifest.pictures.filter(({ width, height }) => width > height * 1.5),
    look,
  )
    .slice(0, 3)
    .map(({ file }) => `/media/${file}`)

/** Videos come with a clip, whose still picture may be a drawn one. */
function coverOf(id: string, { look, cover, output }: ToolDefinition, turn: number): Media | null {
  const drawn = manifest.tools.find(({ kind }) => kind === cover)?.file
  // False for other outputs and undefined when no clip is found; either way a picture is tried
  // below.
  const clip = output === 'video' && byFit(manifest.clips, look, turn)[0]
  if (clip) return seedMedia(id, clip.file, drawn ?? clip.cover, clip.seconds)
  // A drawn cover wins; otherwise the count times seven goes to the matcher, 14 for the second
  // tool. No picture at all ends in null.
  const file = drawn ?? byFit(manifest.pictures, look, turn * 7)[0]?.file
  return file ? seedMedia(id, file) : null
}
