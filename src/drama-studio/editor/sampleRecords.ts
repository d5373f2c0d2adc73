/*
 * Builds the placeholder characters, voices, scenes and first segments of the editor from short
 * tables. All pictures share one cover address and all segments one video address, both read from
 * the settings once, when the module loads.
 */
import { settings } from '#/core/settings'
import type { DramaCharacter, DramaScene, DramaSegment, DramaVoice } from './dramaRecords'

const SAMPLE_COVER_URL = settings.sampleCoverUrl
const SAMPLE_VIDEO_URL = settings.sampleVideoUrl

/**
 * Names repeat, so only the id tells two entries apart.
 */
export const SAMPLE_CHARACTERS: DramaCharacter[] = Object.entries({
  'char-gentle-girl-1': '温柔女孩',
  'char-sunny-boy-1': '阳光男生',
  'char-cute-girl-1': '可爱少女',
  'char-gentle-girl-2': '温柔女孩',
  'char-sunny-boy-2': '阳光男生',
  'char-cute-girl-2': '可爱少女',
}).map(([id, name]) => ({ id, name, cover: SAMPLE_COVER_URL }))

export const SAMPLE_VOICES: DramaVoice[] = [1, 2, 3].map((number) => ({
  id: `voice-gentle-${number}`,
  name: '温柔女声',
  description: '温柔治愈，亲切自然',
}))

/**
 * The key ends the id and the value ends the name: gate gives scene-mansion-gate and 豪宅-大门. The
 * list keeps the order written here.
 */
export const SAMPLE_SCENES: DramaScene[] = Object.entries({
  gate: '大门',
  living: '客厅',
  garden: '花园',
  pool: '泳池',
  study: '书房',
  bedroom: '卧室',
  kitchen: '厨房',
  balcony: '阳台',
  hall: '大厅',
}).map(([room, name]) => ({
  id: `scene-mansion-${room}`,
  name: `豪宅-${name}`,
  tag: '豪宅',
  cover: SAMPLE_COVER_URL,
}))

export const RECOMMENDED_PROJECT_NAMES = ['霓虹渔业', '深海回响', '暮色列车']

/** What every new drama starts from. */
export const createInitialSegments = (): DramaSegment[] =>
  [1, 2, 3].map((number) => ({
    id: `seg-initial-${number}`,
    status: 'done',
    duration: 6,
    cover: SAMPLE_COVER_URL,
    videoUrl: SAMPLE_VIDEO_URL,
  }))
