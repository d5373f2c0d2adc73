import { expect, test } from 'vitest'
import { buildUploadItemFromPresetUrl } from '#/data/files/mediaUploadItem'
import {
  buildPreviewMediaItems,
  mapGenerationToUploadItem,
  normalizeAiGenerationResultData,
} from './generationResults'
import type { AiGeneration } from './generationTypes'

const text = (value: string) => [{ mediaType: 'text', text: value }]
const video = (url: string) => [{ mediaType: 'video', url }]

test.each([
  ['no record', null, []],
  ['a text inside wrappers', { data: { data: { result: ' A tale ' } } }, text('A tale')],
  ['a record beside its wrapper', { result: 'own', data: { result: 'inner' } }, text('own')],
  ['an object with the text', { Result: { text: ' ', content: ' A tale ' } }, text('A tale')],
  ['a picture beside a figure', { result: 0, resultUrls: ['a.mp4'] }, video('a.mp4')],
  ['an object with figures', { result: { data: 0 }, resultUrls: ['a.mp4'] }, video('a.mp4')],
  ['a text too deep inside', { result: { data: { text: 'A tale' } } }, []],
  ['a text tool without text', { aiTool: { name: 'novel' }, resultUrls: ['a.mp4'] }, []],
  [
    'media beside a blank text',
    { result: ' ', resultUrls: [' ', null, ' a.mp4 '] },
    video('a.mp4'),
  ],
  [
    'a file whose kind the record tells',
    { content_type: 'video', result_files: [{}, { url: 'a.bin' }] },
    video('a.bin'),
  ],
  [
    'files of their own kinds',
    { MimeType: 'VIDEO/MP4', ResultFiles: [{ url: 'a', mime: 'image/png' }, null, { url: 'b' }] },
    [{ mediaType: 'image', url: 'a' }, ...video('b')],
  ],
  ['files of no kind', { resultFiles: [{ url: 'a' }], resultUrls: ['a.mp4'] }, video('a.mp4')],
  ['an address that tells nothing', { resultUrls: ['https://cdn.test/a'] }, []],
])('the preview of %s', (_, record, items) => {
  expect(buildPreviewMediaItems(record)).toEqual(items)
  expect(buildPreviewMediaItems(normalizeAiGenerationResultData(record))).toEqual(items)
})

test('the tool behind a job, whose first spelling decides', () => {
  const record = { toolId: ' ', tool_id: ' 7 ', AiTool: { Name: 'x', ToolType: {} } }
  expect(normalizeAiGenerationResultData(record)).toEqual({ toolID: '7', aiTool: { name: 'x' } })
})

test.each<[AiGeneration, string | undefined, string?]>([
  [{ resultUrls: ['', 'a.mp4'] }, undefined],
  [{ resultUrls: [' a.webm '] }, 'generated-video.mp4', 'video/mp4'],
  [{ resultUrls: ['a'], contentType: 'video' }, 'generated-video.mp4', 'video/mp4'],
  [{ resultUrls: ['a.mp4'], contentType: 'image' }, 'generated-image.jpg', 'image/jpeg'],
  [
    { resultFiles: [{ url: 'a.mp4', mimeType: 'image/png' }], mimeType: 'video/mp4' },
    'generated-image.jpg',
    'image/png',
  ],
  [{ resultUrls: ['a'], mimeType: 'Video/WebM' }, 'generated-video.mp4', 'Video/WebM'],
])('a post made from %j starts with %s', (generation, fileName, mimeType) => {
  const item = mapGenerationToUploadItem(generation)
  expect([item?.fileName, item?.mimeType]).toEqual([fileName, mimeType])
})

test('a post that starts from an address', () =>
  expect(buildUploadItemFromPresetUrl('a', 'image')).toEqual({
    fileURL: 'a',
    fileName: 'published-image.jpg',
    mimeType: 'image/jpeg',
    mediaType: 'image',
  }))
