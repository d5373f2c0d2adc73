// @vitest-environment node
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { mediaDir } from '../media'
import { adSlots } from './ads'
import { seededRecords } from './seed'

// Seeds the world without the crowd and collects its media addresses, so that a renamed or deleted
// file shows up here.
it('names only pictures, clips and sounds that are there', () => {
  const records = seededRecords()
  // Works without a cover and ads without a video may add undefined or empty entries.
  const named = [
    ...[...records.users.values()].map((user) => user.avatar),
    ...[...records.tags.values()].map((tag) => tag.image),
    ...[...records.competitions.values()].map((competition) => competition.cover),
    ...[...records.posts.values(), ...records.generations.values()]
      .flatMap((work) => work.media)
      .flatMap(({ url, cover }) => [url, cover]),
    ...[...records.feedback.values()].flatMap(({ pictures }) => pictures),
    ...[...records.shortDramas.values()].flatMap(({ cover, clipCovers }) => [cover, ...clipCovers]),
    ...adSlots
      .flatMap(({ ads }) => ads)
      .flatMap(({ picture, video }) => [`/media/${picture}`, video && `/media/${video}`]),
  ]
  // Empty entries are skipped, and uploads count as present because they live in the records. The
  // rest has to exist as a file in the media folder.
  const missing = named.filter(
    (url) =>
      url && !records.uploads.has(url) && !existsSync(join(mediaDir, url.replace('/media/', ''))),
  )
  // Comparing with an empty list makes a failure print the missing addresses.
  expect(missing).toEqual([])
  // Keeps the test from passing because hardly anything was collected.
  expect(named.length).toBeGreaterThan(200)
})
