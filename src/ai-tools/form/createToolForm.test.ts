import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AiToolField } from '#/data/ai-tools/toolTypes'
import { createToolForm } from './createToolForm'
import { buildGenerationParameters } from './values/buildGenerationParameters'

/** Pictures answer when the test says so: `await arrive('/a.png', 1920, 1080)`. */
let loading: { src: string; naturalWidth: number; naturalHeight: number; onload: () => void }[]
const arrive = async (address: string, naturalWidth: number, naturalHeight: number) => {
  const picture = loading.find(({ src }) => src.endsWith(address))!
  Object.assign(picture, { naturalWidth, naturalHeight }).onload()
  await Promise.resolve()
}
beforeEach(() => {
  loading = []
  vi.stubGlobal(
    'Image',
    class {
      constructor() {
        loading.push(this as never)
      }
    },
  )
})
afterEach(() => vi.unstubAllGlobals())

const photo: AiToolField = { key: 'photo', type: 'image' }
const fields: AiToolField[] = [
  photo,
  { key: 'w', type: 'original_image_width', fromKey: 'photo' },
  { key: 'h', type: 'original_image_height', fromKey: 'photo' },
  { key: 'prompt', type: 'advanced_input' },
]
const file = (fileURL: string) => ({
  fileURL,
  fileName: 'a',
  mimeType: 'image/*',
  mediaType: 'image' as const,
})

test('the size sent is that of the picture sent', async () => {
  const form = createToolForm(fields)
  const sent = () => buildGenerationParameters(form.getState())
  form.handleMediaFieldChange(photo, [file('/a.png'), file('/b.png')])
  expect(sent()).toEqual({ photo: '/a.png', prompt: '' })
  form.handleMediaFieldChange(photo, [file('/c.png')])
  await arrive('/c.png', 30, 20)
  await arrive('/a.png', 1, 1)
  expect(sent()).toEqual({ photo: '/c.png', w: 30, h: 20, prompt: '' })
  form.handleMediaFieldChange(photo, [])
  expect(sent()).toEqual({ photo: '', prompt: '' })
})

test('an earlier generation fills what nobody has touched, and its picture is measured', async () => {
  const form = createToolForm(fields)
  form.setValue('prompt', 'my own')
  form.prefill({ prompt: 'earlier', photo: '/a.png', w: 5 })
  await arrive('/a.png', 30, 20)
  expect(form.getState().values).toEqual({ photo: '/a.png', prompt: 'my own', w: 30, h: 20 })
})
