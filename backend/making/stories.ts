/**
 * Writes a page of fixed paragraphs around an idea: the first quotes it and the last is chosen by
 * tone, with `warm` for a tone that is not listed.
 */
const endings: Record<string, string> = {
  warm: 'Later, nobody could say who had started laughing. They only remembered that the kettle had boiled dry, that the window had stayed open, and that it had not been cold.',
  dry: 'The official report runs to two pages and blames the weather. The weather has declined to comment.',
  eerie:
    'In the morning everything stood where it belonged. Only the clock, which had never worked, was ticking.',
}

/** One page around the idea that somebody had. */
export function story(idea: string, tone: string) {
  // The sentence below sets its own full stop, so `a lost umbrella!` loses its mark. Trimming
  // comes first, as a trailing space would hide the mark from the pattern.
  const seed = idea.trim().replace(/[.!?。！？]+$/, '')
  return [
    `It began, as these things do, with a small idea: ${seed}.`,
    'Nobody in the house thought much of it at first. The baker across the street heard about it at seven, the bus driver at eight, and by noon there were eleven people in the kitchen, all of them giving advice, none of them holding the ladder.',
    '“We could simply ask,” said the youngest, who had been told to be quiet twice already. So they asked. The answer took its time. It came up the stairs slowly, one step and then a rest, the way somebody walks who is carrying something that must not be spilled.',
    endings[tone] ?? endings.warm,
  ].join('\n\n')
}
