import { cutText } from '#/core/format/cutText'

/**
 * What a field holds after a change. Where that is too long, what has just been put in gives way: the
 * end of the text, which may be out of sight, stays, and so does the cursor.
 */
export function typedText(
  field: HTMLInputElement | HTMLTextAreaElement,
  before: string,
  limit: number,
): string {
  const { value, selectionEnd } = field
  // A text that came too long can be made shorter.
  const room = Math.max(limit, before.length)
  if (value.length <= room) return value
  const rest = value.slice(selectionEnd ?? value.length)
  const start = cutText(value.slice(0, value.length - rest.length), room - rest.length)
  // Already there when React writes it, which would send the cursor to the end.
  field.value = start + rest
  field.setSelectionRange(start.length, start.length)
  return field.value
}
