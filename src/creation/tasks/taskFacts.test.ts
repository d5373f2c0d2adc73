import { expect, test } from 'vitest'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { formatTaskTime, taskDownload, taskSnippet, taskThumbnail, taskTitle } from './taskFacts'

const story = { aiTool: { name: 'novel', cover: '/tool.webp' } }
const poster = { aiTool: { cover: '/tool.webp' } }
const speech = { aiTool: { outputMimeType: 'audio' } }
const displayName = { 'zh-hans': '海报', en: 'Poster' }

test.each<[string, AiGeneration, string]>([
  ['its prompt', { generationParameters: { prompt: ' A cat ' }, aiTool: { displayName } }, 'A cat'],
  ['its tool', { generationParameters: { prompt: ' ' }, aiTool: { displayName } }, '海报'],
  ['nothing', { aiTool: { displayName: 'Poster' as never } }, ''],
])('a job is called after %s', (_, task, title) => expect(taskTitle(task, 'jp')).toBe(title))

test.each<[string, AiGeneration, string]>([
  [
    'what went in',
    { generationParameters: { source_path: ' /in.png ' }, resultUrls: ['/out.png'] },
    '/in.png',
  ],
  ['what came out', { resultUrls: [' /out.png'], cover: '/cover.webp' }, '/out.png'],
  ['the cover of a clip', { resultUrls: ['/out.mp4'], cover: '/cover.webp' }, '/cover.webp'],
  ['a clip without a cover', { ...poster, resultUrls: ['/out.mp4'] }, '/out.mp4'],
  ['its tool until there is more', poster, '/tool.webp'],
  ['the tool of a story', { ...story, cover: '/cover.webp' }, '/tool.webp'],
  ['a picture for all', {}, '/images/hot-topic.webp'],
])('a job is shown by %s', (_, task, picture) => expect(taskThumbnail(task)).toBe(picture))

test.each<[AiGeneration, ReturnType<typeof taskSnippet>]>([
  [
    { ...speech, generationParameters: { text: ' Hello ' } },
    { kind: 'audio', content: 'Hello' },
  ],
  [
    { ...story, generationParameters: { text: 'x', description: 'A heist' } },
    { kind: 'plot', content: 'A heist' },
  ],
  [{ ...story, generationParameters: { description: ' ' } }, null],
  [{ generationParameters: { text: 'x', description: 'y' } }, null],
])('%j is about %j', (task, snippet) => expect(taskSnippet(task)).toEqual(snippet))

test.each<[string, AiGeneration, [string, string, string] | null]>([
  [
    'the first clip among pictures',
    { resultUrls: ['/a.png', ' ', '/clip.MP4?sig=a.b/c'] },
    ['video', '/clip.MP4?sig=a.b/c', 'creation-7.mp4'],
  ],
  [
    'a clip known by its tool',
    { resultUrls: ['/a'], aiTool: { outputMimeType: ' Video/x' } },
    ['video', '/a', 'creation-7.mp4'],
  ],
  [
    'a sound',
    { ...speech, resultUrls: ['/a.png', '/b.wav'] },
    ['audio', '/b.wav', 'creation-7.wav'],
  ],
  [
    'a picture with a broken address',
    { resultUrls: ['/%E0%A4%A'] },
    ['image', '/%E0%A4%A', 'creation-7.jpg'],
  ],
  ['nothing of a story', { ...story, resultUrls: ['/a.png'] }, null],
  ['nothing of a job without results', { resultUrls: [' '] }, null],
  ['nothing of a number in place of results', { resultUrls: 5 as never }, null],
])('the download is %s', (_, task, expected) => {
  const file = taskDownload({ id: '7', ...task })
  expect(file && [file.mediaType, file.url, file.filename]).toEqual(expected)
})

test.each([
  [new Date(2025, 2, 7, 0, 5, 9).toISOString(), '2025/03/07 00:05:09'],
  ['yesterday', 'yesterday'],
  ['', '--'],
])('the time %s reads %s', (createdAt, text) => expect(formatTaskTime(createdAt)).toBe(text))
