/*
 * Lists the tools that carry a pose or a movement over to another picture or video. Their forms
 * pair the ordinary photo with a reference field derived from it, first for a picture and then for
 * a video. Each constant is used as the next is built, so their order must stay.
 */
import { t } from '../texts'
import type { ToolDefinition } from './definition'
import { photo } from './fields'

/**
 * Needs its own key, since the plain photo in the same form already uses 'source_path'. The
 * explicit undefined overwrites the default tips.
 */
const pose = photo({
  key: 'pose_path',
  label: t(
    'Pose to copy | यह मुद्रा लें | 真似するポーズ | Pose para copiar | Pose a copiar | 参考姿势 | 參考姿勢',
  ),
  tips: undefined,
})

/**
 * Inherits required, the top position and the blank tips from the pose. Two tools share this one
 * object, so changing it in place would alter both forms.
 */
const dance = {
  ...pose,
  key: 'video_path',
  type: 'video',
  label: t(
    'Movement to copy | यह चाल लें | 真似する動き | Movimento para copiar | Movimento a copiar | 参考动作视频 | 參考動作影片',
  ),
  fileTypes: ['mp4'],
  maxSizeMb: 50,
}

/**
 * The order of fields differs on purpose of the form: the last tool puts the video before the
 * photo.
 */
export const poseTools: ToolDefinition[] = [
  {
    name: 'pose_generation_image',
    toolType: 'image',
    displayName: t(
      'Strike a pose | पोज़ दें | ポーズを決める | Faça a pose | Faça a pose | 姿势生成 | 姿勢生成',
    ),
    description: t(
      'Your photo in somebody else’s pose. | आपकी फ़ोटो, किसी और की मुद्रा में। | あなたの写真を、別のポーズで。 | Sua foto na pose de outra pessoa. | A sua foto na pose de outra pessoa. | 让你的照片摆出别人的姿势。 | 讓你的照片擺出別人的姿勢。',
    ),
    output: 'image',
    costPoints: 8,
    fields: [photo(), pose],
    look: 'dance',
    cover: 'pose',
  },
  {
    name: 'pose_generation_video',
    toolType: 'video',
    displayName: t(
      'Dance for me | मेरे लिए नाचो | 踊らせる | Dance por mim | Dance por mim | 动作生成视频 | 動作生成影片',
    ),
    description: t(
      'Your photo learns a movement. | आपकी फ़ोटो एक चाल सीखती है। | 写真が動きを覚えます。 | Sua foto aprende um movimento. | A sua foto aprende um movimento. | 让照片学会一段动作。 | 讓照片學會一段動作。',
    ),
    output: 'video',
    costPoints: 26,
    fields: [photo(), dance],
    look: 'dance stage',
    cover: 'dance',
  },
  {
    name: 'video-pose-transfer-video',
    toolType: 'video',
    displayName: t('Stand-in | जगह बदलें | 人物を入れ替え | Dublê | Duplo | 视频换主角 | 影片換主角'),
    description: t(
      'Keep the video, change who is in it. | वीडियो वही, किरदार नया। | 動画はそのまま、主役だけ交代。 | Mantenha o vídeo, troque o protagonista. | Mantenha o vídeo, troque o protagonista. | 视频不变，主角换人。 | 影片不變，主角換人。',
    ),
    output: 'video',
    costPoints: 30,
    fields: [dance, photo()],
    look: 'street',
    cover: 'stand_in',
  },
]
