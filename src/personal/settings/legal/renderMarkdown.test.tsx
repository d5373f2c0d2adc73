/*
 * Renders small texts to static HTML and compares the whole string, so a stray tag, attribute or
 * spacer fails the case.
 */
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { renderMarkdownBlocks } from './renderMarkdown'

const html = (text: string) => renderToStaticMarkup(<>{renderMarkdownBlocks(text)}</>)

// In the first case c joins a although b stands between them, because both kinds of list gather
// until a flush. In the second, the two closing line breaks split into two empty lines, hence two
// spacers.
test.each([
  ['- a\n3. b\n* c', '<ul><li>a</li><li>c</li></ul><ol><li>b</li></ol>'],
  [
    'one\ntwo\n\n',
    '<p>one</p><p>two</p><div data-spacer="true"></div><div data-spacer="true"></div>',
  ],
  ['## Big\n### Small', '<h2>Big</h2><h2 data-small="true">Small</h2>'],
  ['####### x\n#x', '<p>####### x</p><p>#x</p>'],
  ['**bold** at first', '<p><strong>bold</strong> at first</p>'],
  ['a snake_case_name and `x*y*`', '<p>a snake<em>case</em>name and <code>x*y*</code></p>'],
  [
    '[**us**](https://example.test/a?b=1)',
    '<p><a href="https://example.test/a?b=1" target="_blank" rel="noreferrer">**us**</a></p>',
  ],
  ['[a](/terms) [b](javascript:alert(1))', '<p>[a](/terms) [b](javascript:alert(1))</p>'],
  ['<img src=x onerror=alert(1)>', '<p>&lt;img src=x onerror=alert(1)&gt;</p>'],
])('%j', (text, expected) => {
  expect(html(text)).toBe(expected)
})
