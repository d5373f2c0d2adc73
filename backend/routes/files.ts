/*
 * Takes uploads, lets users list, open and delete their own files, and offers ready-made media for
 * the AI tools. An upload is kept in two places: its bytes in uploads under the path, its
 * description in files under the id. It starts as pending, and a timer on the records' clock
 * settles the moderation later, so clients have to ask again to learn the outcome.
 */
import { Hono } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import type { Api, Call } from '../context'
import { list, ok, Refusal, failure } from '../envelope'
import { fileKindOf } from '../files/fileKind'
import { absolute, manifest } from '../media'
import { newestFirst } from '../community/posts'
import type { StoredFile } from '../records'
import { found, signedIn } from '../request'

export const files = new Hono<Api>()

/**
 * This is 104,857,600 bytes. The limit covers the whole request body, so the framing of the form
 * counts along with the file.
 */
const largest = 100 * 1024 * 1024

/**
 * file.path begins with a slash, which filePath drops: "/uploads/7.webp" becomes "uploads/7.webp".
 */
const fileView = (c: Call, file: StoredFile) => ({
  id: file.id,
  fileURL: absolute(c, file.path),
  fileName: file.fileName,
  filePath: file.path.slice(1),
  mimeType: file.mimeType,
  moderationStatus: file.moderation,
  moderationReason: file.moderationReason,
  coverURL: '',
  durationMs: 0,
})

files.post(
  '/files/upload',
  bodyLimit({
    maxSize: largest,
    onError: (c) => failure(c as Call, new Refusal(413, 'Files can have up to 100 MB')),
  }),
  async (c) => {
    const me = signedIn(c)
    const { records } = c.var
    // A body that cannot be parsed becomes null and then gets the same answer as a missing file. A
    // plain text field called "file" fails the File check too.
    const form = await c.req.parseBody().catch(() => null)
    const file = form?.file
    if (!(file instanceof File) || file.size === 0)
      throw new Refusal(400, 'The file did not arrive. Please try again.')
    if (file.name.includes('4451')) throw new Refusal(400, 'The file was refused, code 4451')
    const bytes = new Uint8Array(await file.arrayBuffer())
    // The kind is read from the bytes. The extension and type stored below come from it, not from
    // the file name or the type the client declared.
    const kind = fileKindOf(bytes)
    if (!kind) throw new Refusal(415, 'Only pictures, videos and sounds can be uploaded')

    const id = records.newId()
    const path = `/uploads/${id}.${kind.extension}`
    const stored: StoredFile = {
      id,
      userId: me.id,
      path,
      fileName: file.name,
      mimeType: kind.type,
      createdAt: records.clock.now(),
      moderation: 'pending',
      moderationReason: '',
    }
    records.uploads.set(path, { bytes, type: kind.type })
    records.files.set(id, stored)
    // The file name steers the outcome: "stuck" leaves the file pending, "reject" has it rejected
    // after 4 seconds, and other names are approved. The timer changes the same object that the
    // files map holds, so later reads see the result.
    if (!file.name.includes('stuck')) {
      records.clock.later(4000, () => {
        const refused = file.name.includes('reject')
        stored.moderation = refused ? 'rejected' : 'approved'
        stored.moderationReason = refused ? 'This picture shows something we do not allow' : ''
      })
    }
    return ok(c, fileView(c, stored))
  },
)

files.get('/files/me', (c) => {
  const me = signedIn(c)
  // The empty defaults match every file, as every string starts with and contains "". category is
  // a prefix of the type, so "image" finds "image/webp".
  const { category = '', name = '' } = c.req.query()
  const rows = newestFirst(c.var.records.files.values()).filter(
    (file) =>
      file.userId === me.id &&
      file.mimeType.startsWith(category) &&
      file.fileName.toLowerCase().includes(name.toLowerCase()),
  )
  return list(c, rows, (file) => fileView(c, file))
})

/**
 * Showing and deleting both pass through here, so an unknown id and a file of somebody else are
 * refused before either happens.
 */
const ownFile = (c: Call) => {
  const me = signedIn(c)
  const file = found(c.var.records.files.get(c.req.param('id') ?? ''), 'File')
  if (file.userId !== me.id) throw new Refusal(403, 'This file belongs to somebody else')
  return file
}

files.get('/files/:id', (c) => ok(c, fileView(c, ownFile(c))))

files.delete('/files/:id', (c) => {
  // Its bytes stay: posts and works made with it still show them.
  c.var.records.files.delete(ownFile(c).id)
  return ok(c)
})

/** Tools that only make sense with a picture of one's own. */
const withoutLibrary = ['old_photo_repair', 'id_photo']

files.get('/ai-tools/:id/library', (c) => {
  const tool = found(c.var.records.tools.get(c.req.param('id')), 'Tool')
  const wanted = c.req.query('mime') ?? 'image'
  // The cut at 60 applies to faces and pictures together, faces first: with 50 faces, 10 pictures
  // still fit. Clips are not cut.
  const entries = wanted.includes('video')
    ? manifest.clips.map(({ file, title }) => ({ file, title, mime: 'video/webm' }))
    : [
        ...manifest.faces.map(({ file, name }) => ({ file, title: name, mime: 'image/webp' })),
        ...manifest.pictures.map(({ file, title }) => ({ file, title, mime: 'image/webp' })),
      ].slice(0, 60)
  return list(c, withoutLibrary.includes(tool.name) ? [] : entries, ({ file, title, mime }) => ({
    id: file,
    url: absolute(c, `/media/${file}`),
    title: { en: title },
    mime,
  }))
})
