/**
 * Describes chat groups as short entries that seedGroups turns into full ones, and there the place
 * in the list counts as much as the content. A group's id is 501 plus its place, so 'Night shift'
 * is 502 and 'Prompt kitchen' 503, two ids the seeding code names outright. A new group therefore
 * belongs at the end; further up it would shift the ids behind it and could change which five the
 * demo account joins. Names matter too: 'Sunday slow' is matched by its text to make a full group.
 */
interface SeededGroup {
  name: string
  description: string
  /** Where it is not English. */
  language?: string
  /** The owner decides who joins. */
  reviewed?: true
  /** How many people, how many messages. */
  size: number
  /**
   * Includes the opening message about the group's creation: 12 means that one and eleven lines of
   * talk. Reading positions count the same way, so with 12 of 5000 unread the demo account stands
   * at 4988.
   */
  said: number
}

/**
 * Without `more`, seedGroups lets people join without approval and fills the group with English
 * talk.
 */
const group = (
  name: string,
  description: string,
  size: number,
  said: number,
  more: Partial<SeededGroup> = {},
): SeededGroup => ({ name, description, size, said, ...more })

/** The first is the platform's own, which everybody may join; the demo account is in the five after it. */
export const groupList = [
  group('MIVO AI', 'News, help and good company from the people who make MIVO AI.', 34, 260),
  group('Night shift', 'For everybody who makes pictures after midnight.', 9, 64, {
    reviewed: true,
  }),
  group('Prompt kitchen', 'Half-baked prompts welcome. Somebody is always here.', 22, 140),
  group('One picture a day', 'Every day, no excuses, since the very first one.', 31, 5000),
  group('Rain and neon', 'Wet streets, bright signs, umbrellas optional.', 14, 90),
  group('Tiny planets club', 'Worlds that fit on a phone.', 6, 12),
  group('Fog appreciation society', 'We gather when we can’t see each other.', 18, 75),
  group('Faces that don’t exist', 'Portraits of nobody in particular.', 26, 130, {
    reviewed: true,
  }),
  group('夜の絵描き', '静かな夜の絵を見せ合う部屋です。', 8, 48, { language: 'jp' }),
  group('Quintal das imagens', 'Um quintal para mostrar o que saiu do forno.', 11, 57, {
    language: 'pt-br',
  }),
  group('光影研究所', '研究光，也研究宵夜。', 12, 66, { language: 'zh-hans' }),
  group('रंगों की महफ़िल', 'रंग, रोशनी और चाय।', 7, 31, { language: 'hi' }),
  group('Five seconds of film', 'Short clips, long discussions.', 24, 110),
  group('Cats in impossible places', 'Exactly what it says.', 33, 180),
  group('Old photos, new light', 'Bringing family albums back. Bring tissues.', 16, 72, {
    reviewed: true,
  }),
  group('Sound on', 'Music, voices and the noise of rain.', 9, 40),
  group('Album covers for bands that aren’t there', 'Genre first, then the band name.', 13, 51),
  group('Competition talk', 'Tactics, gossip, good losers.', 28, 150),
  group('Beginners’ table', 'No question is too small. We all had seven moons once.', 30, 170),
  group('Deep blue', 'Everything below the surface.', 10, 44),
  group('Rooms nobody would pay for', 'Architecture without a budget or gravity.', 12, 39),
  group('Film grain forever', 'Digital pictures that pretend to be old.', 15, 61),
  group('Retro futures', 'Yesterday’s tomorrow, today.', 17, 83),
  group('Sunday slow', 'One picture, one coffee, once a week.', 8, 22),
  group('Monsters under construction', 'Scales, teeth, soft eyes.', 11, 46),
  group('Maps of places that aren’t', 'Coastlines by feeling.', 6, 18, { reviewed: true }),
  group('Wallpapers and clocks', 'Keep the top third calm.', 19, 58),
  group('Food that looks back', 'Still lifes with opinions.', 9, 27),
  group('The drama writers’ room', 'Episodes, cliffhangers, and who kisses whom.', 21, 120, {
    reviewed: true,
  }),
  group('Trains, trams and last stops', 'Mind the gap.', 10, 33),
]
