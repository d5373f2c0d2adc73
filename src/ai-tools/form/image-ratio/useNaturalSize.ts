import { useEffect, useState } from 'react'
import type { ImageSize } from '../values/fieldRules'
import { loadImageNaturalSize } from '../values/loadImageNaturalSize'

/** The pixel size of a picture. While another one loads, that of the one before it holds. */
export function useNaturalSize(address = ''): ImageSize | undefined {
  const [size, setSize] = useState<ImageSize>()
  useEffect(() => {
    let current = true
    if (address) void loadImageNaturalSize(address).then((loaded) => current && setSize(loaded))
    return () => {
      current = false
    }
  }, [address])
  if (!address && size) setSize(undefined)
  return address ? size : undefined
}
