import { isRecord } from '#/core/isRecord'
import type { AiTool } from './toolTypes'

type PriceTable = AiTool['metadata']

const isFilled = (value: unknown) => value !== undefined && value !== null && value !== ''

/**
 * The coins that a run with these form values costs: the sum of the prices that the table has for
 * them, else the tool's base price. Nothing when neither is known.
 */
export function computeToolCost(
  metadata: PriceTable,
  values: Record<string, unknown>,
  costPoints: AiTool['costPoints'],
): number | undefined {
  const prices = Object.entries(metadata ?? {}).flatMap(([key, options]) => {
    const value = values[key]
    // Only what reads as one text can be looked up; lists read "a,b".
    if (!isRecord(options) || !isFilled(value)) return []
    if (isRecord(value)) return []
    const price = Number(options[String(value)])
    return Number.isFinite(price) ? [price] : []
  })
  if (prices.length) return prices.reduce((sum, price) => sum + price)
  return isFilled(costPoints) && Number.isFinite(Number(costPoints))
    ? Number(costPoints)
    : undefined
}

/** Long or many results (a priced value above 8) are expensive: the cost is drawn to be noticed. */
export const isToolCostHighlighted = (metadata: PriceTable, values: Record<string, unknown>) =>
  Object.entries(metadata ?? {}).some(
    ([key, options]) => options && isFilled(values[key]) && Number(values[key]) > 8,
  )
