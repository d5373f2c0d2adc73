/**
 * How many chips fit into two rows when a chip that offers the rest ends them; all of them when
 * they fit by themselves. Widths in px.
 */
export function chipsInTwoRows(widths: number[], moreWidth: number, area: number, gap: number) {
  const fit = (chips: number[]) => {
    let [rows, used] = [1, -gap]
    for (const width of chips) {
      if (used + gap + width <= area || used < 0) used += gap + width
      else [rows, used] = [rows + 1, width]
    }
    return rows <= 2
  }
  if (fit(widths)) return widths.length
  let count = widths.length - 1
  while (count > 0 && !fit([...widths.slice(0, count), moreWidth])) count--
  return count
}
