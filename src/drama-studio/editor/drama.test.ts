/*
 * Checks which segment is chosen and what each one keeps after adding, changing and removing. The
 * tests can share one start drama because these functions return new records and leave their
 * argument alone.
 */
import { expect, test } from 'vitest'
import { addSegment, changeSegment, createDrama, removeSegment, type Drama } from './drama'
import { createSegmentId, DEFAULT_SEGMENT_DRAFT } from './dramaRecords'

const start = createDrama()
const ids = ({ segments }: Drama) => segments.map(({ id }) => id.replace('seg-initial-', ''))

// Removing '3' at place 2 leaves that place empty, so '2' at place 1 is chosen. An unknown id
// returns the drama as it was.
test.each([
  ['the first', '1', ['2', '3'], '2'],
  ['the second', '2', ['1', '3'], '3'],
  ['the last', '3', ['1', '2'], '2'],
  ['one that is gone already', '4', ['1', '2', '3'], '1'],
])('after the removal of %s its neighbour is shown', (_, id, left, shown) => {
  const drama = removeSegment(start, `seg-initial-${id}`)
  expect([ids(drama), drama.activeId]).toEqual([left, `seg-initial-${shown}`])
})

test('after the removal of all segments none is shown', () => {
  const empty = start.segments.reduce((drama, { id }) => removeSegment(drama, id), start)
  expect(empty).toEqual({ segments: [], activeId: null })
})

test('a new segment has its settings and no media; other settings keep the media', () => {
  const draft = { ...DEFAULT_SEGMENT_DRAFT, duration: 9 }
  const added = addSegment(start, 'new', draft)
  expect(added.segments[3]).toEqual({
    id: 'new',
    status: 'idle',
    duration: 9,
    draft: { ...draft, id: 'new' },
  })
  const id = 'seg-initial-2'
  const changed = changeSegment(added, id, { ...draft, id })
  expect(changed.segments[1]).toEqual({
    ...start.segments[1],
    duration: 9,
    draft: { ...draft, id },
  })
  // Changing a segment does not choose it.
  expect(changed.activeId).toBe('new')
})

test('segments made within one millisecond have different ids', () => {
  // The counter belongs to the module, so an earlier call in this file would shift the expected 1
  // and 2.
  expect(createSegmentId()).toMatch(/^seg-[0-9a-z]+-1$/)
  expect(createSegmentId()).toMatch(/-2$/)
})
