/** Puts in what has just opened, the topmost last: beneath what lies over all. */
export function putOnTop<Layer extends { isOverAll: boolean }>(layers: Layer[], layer: Layer) {
  const limit = layer.isOverAll ? -1 : layers.findIndex(({ isOverAll }) => isOverAll)
  layers.splice(limit < 0 ? layers.length : limit, 0, layer)
}
