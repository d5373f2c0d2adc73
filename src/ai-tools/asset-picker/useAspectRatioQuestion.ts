import { useEffect, useState } from 'react'
import { mediaKindFromContentType, type MediaKind } from '#/core/mediaTypes'
import { isAssetAspectRatioOutOfRange, probeMediaSize } from './assetAspectRatio'

/** Before a file goes up: people decide on one whose shape will spoil the result. */
export function useAspectRatioQuestion(open: boolean, fallback: MediaKind) {
  const [question, setQuestion] = useState<{ answer: (goOn: boolean) => void } | null>(null)
  // Closing the picker drops the file.
  useEffect(() => (open && question ? () => question.answer(false) : undefined), [open, question])

  const mayUpload = async ([file]: File[]) => {
    if (!file || question) return false
    const told = mediaKindFromContentType(file.type)
    const kind = told === 'unknown' ? fallback : told
    if (kind === 'audio') return true
    if (!isAssetAspectRatioOutOfRange(await probeMediaSize(file, kind))) return true
    return new Promise<boolean>((answer) => setQuestion({ answer }))
  }

  return {
    mayUpload,
    isAsked: question !== null,
    answer(goOn: boolean) {
      question?.answer(goOn)
      setQuestion(null)
    },
  }
}
