/*
 * Checks the letter pictures, the choice of a name and an address, and how the avatar swaps
 * pictures after an error. Letter pictures are compared either decoded, by letter and background,
 * or as whole data addresses.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { UserAvatar } from './UserAvatar'
import {
  createCharacterAvatar,
  resolveUserAvatar,
  resolveUserCommentAvatar,
  resolveUserCommentDisplayName,
} from './userDisplay'

/**
 * Everything after the first comma is the encoded SVG. The first fill that starts with "rgb" is
 * the background, as the letter itself is filled with "#fff".
 */
const drawn = (picture: string) => {
  const svg = decodeURIComponent(picture.split(',').slice(1).join(','))
  const [, fill, letter] = /fill="(rgb[^"]+)".*>(.+)<\/text>/s.exec(svg)!
  return `${letter} on ${fill}`
}

// "A" and "a" share a letter but not a colour, because the hash takes the characters before they
// are put in capitals. "ß" becomes two letters in capitals.
test.each([
  ['', 'U on rgb(18, 62, 166)'],
  [null, 'U on rgb(18, 62, 166)'],
  ['User', 'U on rgb(18, 62, 166)'],
  ['A', 'A on rgb(112, 135, 6)'],
  ['a', 'A on rgb(44, 41, 12)'],
  ['😀 smile', /^😀 on/],
  ['\ud83d', /^\ufffd on/],
  ['<b>', /^&lt; on/],
  ['ßen', /^SS on/],
])('the letter picture of %j', (name, expected) => {
  expect(drawn(createCharacterAvatar(name))).toMatch(expected)
})

test('a picture that is none gives way to the letter', () => {
  expect(createCharacterAvatar('  alice ')).toBe(createCharacterAvatar('alice'))
  for (const none of [null, 7, '   ']) {
    expect(resolveUserAvatar(none, 'Neo')).toBe(createCharacterAvatar('Neo'))
  }
  expect(resolveUserAvatar('https://cdn.test/a.png', 'Neo')).toBe('https://cdn.test/a.png')
  // The blank nickname is truthy and so is passed on as the name; only the trimming in
  // `createCharacterAvatar` turns it into "User".
  expect(resolveUserCommentAvatar({ nickname: '   ' })).toBe(createCharacterAvatar('User'))
})

test.each([
  [{ username: 'Guest', email: 'guest@a.test' }, 'Guest'],
  [{ username: 'user' }, 'user'],
  [{ username: 'GUEST', nickname: 'Neo' }, 'Neo'],
  [{ username: ' ', identifier: 42 }, '42'],
  [{ email: 'ann@a.test' }, 'ann'],
  [{ email: 'ann' }, 'User'],
  [null, 'User'],
])('%j is shown as %s', (user, name) => {
  expect(resolveUserCommentDisplayName(user)).toBe(name)
})

test('a picture that does not load is replaced, and the next one gets its own try', () => {
  const onError = vi.fn()
  const { rerender } = render(
    <UserAvatar src="https://cdn.test/a.png" name="Ann" onError={onError} />,
  )
  const image = screen.getByAltText<HTMLImageElement>('Ann')
  fireEvent.error(image)
  expect(image.src).toBe(createCharacterAvatar('Ann'))
  expect(onError).toHaveBeenCalledOnce()
  // "a" failed before, yet gets another try, since the change to "b" made the avatar forget it.
  for (const next of ['b', 'a']) {
    rerender(<UserAvatar src={`https://cdn.test/${next}.png`} name="Ann" />)
    expect(image.src).toBe(`https://cdn.test/${next}.png`)
  }
})
