interface Piece {
  part: string
  is?: 'name' | 'quote'
}

const INVITATION = /^(.+?)(\s+(?:邀请您加入群聊|邀請您加入群聊|invited you to the group))$/i

const given = (pieces: Piece[]) => pieces.filter(({ part }) => part !== '')

/** The first part in quotation marks, such as a group's new name, stands out. */
function withQuote(text: string): Piece[] {
  const quote = /[“「"].+?[”」"]/.exec(text)
  if (!quote) return [{ part: text }]
  const [part] = quote
  const end = quote.index + part.length
  return [{ part: text.slice(0, quote.index) }, { part, is: 'quote' }, { part: text.slice(end) }]
}

/** Cuts the line of a system message where its looks change. */
export function highlightSystemText(text: string, actorName = ''): Piece[] {
  const name = actorName.trim()
  if (name && text.includes(name)) {
    const [first = '', ...rest] = text.split(name)
    return given([
      ...withQuote(first),
      ...rest.flatMap((part): Piece[] => [{ part: name, is: 'name' }, ...withQuote(part)]),
    ])
  }
  const invitation = INVITATION.exec(text)
  if (invitation) return [{ part: invitation[1]!, is: 'name' }, { part: invitation[2]! }]
  return given(withQuote(text))
}
