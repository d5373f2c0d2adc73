import { useLayoutEffect, useRef, useState } from 'react'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { readMaxCount } from './assetLimits'
import type { AssetPickerProps } from './pickerProps'

/**
 * The files of one field, over all openings of its picker. An upload can arrive after the picker was
 * closed, and after something else was chosen: what people chose last stays.
 */
export function useFieldFiles(props: AssetPickerProps) {
  const [given, setGiven] = useState<MediaUploadItem[]>([])
  const files = props.value ?? given
  const now = useRef({ ...props, files })
  useLayoutEffect(() => {
    now.current = { ...props, files }
  })
  /** Choices are numbered in the order in which they begin. */
  const choices = useRef({ begun: 0, held: 0 })

  const give = (items: MediaUploadItem[], choice = ++choices.current.begun) => {
    choices.current.held = choice
    setGiven(items)
    now.current.onChange?.(items)
  }
  return {
    files,
    give,
    /** Call it when an upload starts, and the function that it returns with the file that has arrived. */
    expectFile() {
      const choice = ++choices.current.begun
      return (item: MediaUploadItem) => {
        const { files: others } = now.current
        const maxCount = readMaxCount(now.current)
        if (maxCount > 1) give([...others, item].slice(0, maxCount), choice)
        else if (!others.length || choice > choices.current.held) give([item], choice)
      }
    },
  }
}

export type FieldFiles = ReturnType<typeof useFieldFiles>
