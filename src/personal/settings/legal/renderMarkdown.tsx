/*
 * Turns a small part of Markdown into React nodes. The block pass goes line by line, gathers list
 * items until another kind of line comes, and hands the words of each block to the inline pass.
 * Text reaches React as plain strings, which it escapes, so tags typed in the source show up as
 * text.
 */
import type { ReactNode } from 'react'

/**
 * The double marks stand before the single ones, so that bold is tried first. A link needs http or
 * https, and its target ends at the first blank or closing bracket.
 */
const INLINE =
  /\[([^\]]+)\]\((https?:\/\/[^\s)]+)\)|\*\*([^*]+)\*\*|__([^_]+)__|`([^`]+)`|\*([^*]+)\*|_([^_]+)_/g

/** Links, bold, code and emphasis of one line; they do not nest, and all else stays as typed. */
export function renderMarkdownInline(text: string): ReactNode[] {
  const pieces: ReactNode[] = []
  let end = 0
  for (const match of text.matchAll(INLINE)) {
    const [whole, label, target, bold, strong, code, emphasis, slanted] = match
    // For "a **b** c" the match starts at 2 and is 5 long: "a " goes in first, end becomes 7, and
    // " c" is left for the return.
    pieces.push(text.slice(end, match.index))
    end = match.index + whole.length
    const key = match.index
    if (target) {
      pieces.push(
        <a key={key} href={target} target="_blank" rel="noreferrer">
          {label}
        </a>,
      )
    } else if (bold ?? strong) pieces.push(<strong key={key}>{bold ?? strong}</strong>)
    else if (code) pieces.push(<code key={key}>{code}</code>)
    else pieces.push(<em key={key}>{emphasis ?? slanted}</em>)
  }
  // A match at the very start or right after another pushes an empty string, which is dropped
  // here.
  return [...pieces, text.slice(end)].filter((piece) => piece !== '')
}

/** Headings, lists and paragraphs of a text. Nothing in it is taken for markup of the page. */
export function renderMarkdownBlocks(text: string): ReactNode[] {
  const blocks: ReactNode[] = []
  const pending: Record<'ul' | 'ol', string[]> = { ul: [], ol: [] }
  const flush = () => {
    for (const List of ['ul', 'ol'] as const) {
      // splice empties the list while reading it, so the next flush does not draw the same items
      // again.
      const items = pending[List].splice(0)
      if (!items.length) continue
      blocks.push(
        <List key={blocks.length}>
          {items.map((item, place) => (
            <li key={place}>{renderMarkdownInline(item)}</li>
          ))}
        </List>,
      )
    }
  }

  for (const line of text.split(/\r?\n/).map((raw) => raw.trim())) {
    const [, hashes, heading = ''] = /^(#{1,6})\s+(.+)$/.exec(line) ?? []
    const bullet = /^[-*]\s+(.+)$/.exec(line)?.[1]
    const numbered = /^\d+\.\s+(.+)$/.exec(line)?.[1]
    if (bullet) pending.ul.push(bullet)
    else if (numbered) pending.ol.push(numbered)
    else {
      flush()
      const key = blocks.length
      if (!line) blocks.push(<div key={key} data-spacer />)
      else if (hashes) {
        // Without "|| undefined" React would write data-small="false", and a style that asks for
        // the attribute alone would match.
        blocks.push(
          <h2 key={key} data-small={hashes.length > 2 || undefined}>
            {renderMarkdownInline(heading)}
          </h2>,
        )
      } else blocks.push(<p key={key}>{renderMarkdownInline(line)}</p>)
    }
  }
  // A text that ends in a list has no later line to flush it.
  flush()
  return blocks
}
