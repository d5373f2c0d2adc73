/** What the first bytes say a file is: neither its name nor what the sender claims decides. */
const kinds: { type: string; extension: string; is: (text: string) => boolean }[] = [
  { type: 'image/png', extension: 'png', is: (text) => text.startsWith('\x89PNG') },
  { type: 'image/jpeg', extension: 'jpg', is: (text) => text.startsWith('\xff\xd8\xff') },
  { type: 'image/gif', extension: 'gif', is: (text) => text.startsWith('GIF8') },
  {
    type: 'image/webp',
    extension: 'webp',
    // RIFF is a container that WAV uses too. Bytes 4 to 7 hold a length that differs from file to
    // file, so the name in bytes 8 to 11 has to decide.
    is: (text) => text.startsWith('RIFF') && text.slice(8, 12) === 'WEBP',
  },
  { type: 'image/avif', extension: 'avif', is: (text) => text.slice(4, 12) === 'ftypavif' },
  { type: 'image/heic', extension: 'heic', is: (text) => /^ftyp(hei|mif)/.test(text.slice(4)) },
  { type: 'audio/mp4', extension: 'm4a', is: (text) => text.slice(4, 11) === 'ftypM4A' },
  { type: 'video/quicktime', extension: 'mov', is: (text) => text.slice(4, 10) === 'ftypqt' },
  { type: 'video/mp4', extension: 'mp4', is: (text) => text.slice(4, 8) === 'ftyp' },
  { type: 'video/webm', extension: 'webm', is: (text) => text.startsWith('\x1aE\xdf\xa3') },
  {
    type: 'audio/mpeg',
    extension: 'mp3',
    // Either a tag in front or a bare audio frame, which begins with 0xff and a byte from 0xe2 up.
    // The 0xff 0xd8 of a JPEG lies below that range.
    is: (text) => text.startsWith('ID3') || /^\xff[\xe2-\xff]/.test(text),
  },
  {
    type: 'audio/wav',
    extension: 'wav',
    is: (text) => text.startsWith('RIFF') && text.slice(8, 12) === 'WAVE',
  },
  { type: 'audio/ogg', extension: 'ogg', is: (text) => text.startsWith('OggS') },
]

export const fileKindOf = (bytes: Uint8Array) => {
  // Latin-1 turns each byte into one character, so places in the text are places in the file;
  // UTF-8 would garble bytes like 0x89. No test looks beyond byte 12, so 16 are enough.
  const text = Buffer.from(bytes.subarray(0, 16)).toString('latin1')
  // The first match wins, so the order of the table counts: the MP4 entry accepts any "ftyp" and
  // must stay behind AVIF, HEIC, M4A and QuickTime. An empty or unknown file gives null.
  return kinds.find(({ is }) => is(text)) ?? null
}
