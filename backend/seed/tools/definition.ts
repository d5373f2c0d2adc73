import type { LocaleTexts, Tool, ToolField } from '../../records'

/** A tool as the files beside this one write it down; ids and covers are added when it is seeded. */
export interface ToolDefinition {
  name: string
  toolType: string
  displayName: LocaleTexts
  description: LocaleTexts
  output: Tool['output']
  costPoints: number
  fields: ToolField[] | null
  prices?: Tool['prices']
  singleInput?: true
  isActive?: false
  /** What its results look like: words that choose them, and its cover, among the seed pictures. */
  look: string
  /** The kind of drawn cover it has instead. */
  cover?: string
  /** Slides of wide pictures above its form. */
  showcase?: true
}

export const durationPrices = { duration: { '5': 20, '10': '38' } }
