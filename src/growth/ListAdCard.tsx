import type { AdPlacement } from '#/data/ads/useAdSlotContent'

interface Props {
  /** The place in the whole list of the item that it stands above. */
  index: number
  placement: AdPlacement
}

/** An ad among the cards of a waterfall; none until ads are built. */
export const ListAdCard: (props: Props) => null = () => null

/** Above the third card and every tenth after it. */
export const shouldShowListAdAt = (index: number) => index >= 2 && (index - 2) % 10 === 0
