import { Component, useState, type ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import { toast } from '#/ui/feedback'

interface Props {
  wanted: boolean
  /** Closes the layer again when it cannot be shown, so that the next tap is a new try. */
  onClose?: () => void
  children: ReactNode
}

/**
 * Mounts a lazy piece when it is first wanted and keeps it from then on, so that it can close in
 * its own time. Its code is fetched at that moment and not with the page, which stays as it is when
 * the code does not come.
 */
export function WhenFirst(props: Props) {
  const failed = useTexts('components.common')('networkErrorRetry')
  const [mounted, setMounted] = useState(props.wanted)
  if (props.wanted && !mounted) setMounted(true)
  return mounted && <Boundary {...props} failed={failed} />
}

class Boundary extends Component<Props & { failed: string }, { error?: object }> {
  override state: { error?: object } = {}
  static getDerivedStateFromError = (error: object) => ({ error })

  override componentDidCatch() {
    const { onClose, failed } = this.props
    if (!onClose) return
    toast.error(failed)
    onClose()
  }

  override componentDidUpdate({ wanted }: Props) {
    if (this.state.error && !wanted && this.props.wanted) this.setState({ error: undefined })
  }

  override render() {
    return this.state.error ? null : this.props.children
  }
}
