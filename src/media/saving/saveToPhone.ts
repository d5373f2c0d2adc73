/*
 * Downloads an address to the phone and returns which of two places holds the file. Sound is
 * written straight to its final path; pictures and clips pass through a cache file that is handed
 * to the album and then deleted. `saveToAlbum` opens the album anew for each attempt, on Android
 * only. Failures reject, so the caller has to report them.
 */
import { Media } from '@capacitor-community/media'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { nativePlatform } from '#/core/native/shell'
import type { MediaToSave } from './downloadMedia'
import { fileNameFor } from './fileNameFor'

const ALBUM = 'MIVO-AI'

/** Images and videos go to the album, sound to the documents. Tells where the file is now. */
export async function saveToPhone({
  url,
  filename,
  mediaType,
}: MediaToSave & { url: string }): Promise<'gallery' | 'files'> {
  const name = fileNameFor(url, mediaType, filename)
  if (mediaType === 'audio') {
    const { uri } = await Filesystem.getUri({ path: name, directory: Directory.Documents })
    await FileTransfer.downloadFile({ url, path: uri })
    return 'files'
  }

  // The time keeps apart two saves of the same name that start at different moments.
  const temporary = { path: `mivoai-dl-${Date.now()}-${name}`, directory: Directory.Cache }
  const { uri } = await Filesystem.getUri(temporary)
  await FileTransfer.downloadFile({ url, path: uri })
  try {
    // The album gets `clip` for `clip.mp4`. A name such as `.png` would leave nothing, hence the
    // fallback.
    await saveToAlbum(uri, name.replace(/\.[^.]*$/, '') || `download-${Date.now()}`, mediaType)
  } finally {
    // A failed deletion is swallowed: it would otherwise turn a finished save into an error, or
    // hide the real one.
    await Filesystem.deleteFile(temporary).catch(() => {})
  }
  return 'gallery'
}

async function saveToAlbum(path: string, fileName: string, mediaType: MediaToSave['mediaType']) {
  const isAndroid = nativePlatform() === 'android'
  const save = async () => {
    const options = { path, fileName, albumIdentifier: isAndroid ? await openAlbum() : undefined }
    return mediaType === 'video' ? Media.saveVideo(options) : Media.savePhoto(options)
  }
  try {
    await save()
  } catch (error) {
    // The album may have been deleted since the phone last listed its albums.
    const isLost = /album identifier (does not exist|required)/i.test(messageOf(error))
    if (!isAndroid || !isLost) throw error
    // Calls `openAlbum` again, which makes the missing album. A second failure goes to the caller.
    await save()
  }
}

/** The product's album on Android, made when there is none yet. */
async function openAlbum(): Promise<string> {
  const albums = await Media.getAlbumsPath().then(
    ({ path }) => path.replace(/\/+$/, ''),
    () => '',
  )
  if (!albums) throw new Error('ALBUM_PATH_UNAVAILABLE')
  await Media.createAlbum({ name: ALBUM }).catch((error) => {
    // From the second save on, this is the usual answer.
    if (!/already exists/i.test(messageOf(error))) throw error
  })
  return `${albums}/${ALBUM}`
}

const messageOf = (error: unknown) => String((error as Error | undefined)?.message ?? error)
