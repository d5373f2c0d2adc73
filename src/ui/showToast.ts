import styles from './showToast.module.css'

export type ToastKind = 'success' | 'error' | 'info' | 'warning'

const SHOWN_MS = 3000
/** The same words again stay one toast: three calls can fail for one reason. */
const shown = new Map<string, { toast: HTMLElement; timer: number }>()
let holder: HTMLElement | undefined

/** Plain elements that come with the page: a toast has to show on a dead line and over any crash. */
export function showToast(kind: ToastKind, text: string) {
  if (!holder?.isConnected) {
    holder = document.body.appendChild(document.createElement('div'))
    holder.className = styles.holder!
  }
  // Centred on what people look at, not on the window.
  const sidebar = document.querySelector('.pc-sidebar')?.getBoundingClientRect()
  holder.style.left = `${sidebar?.right ?? 0}px`

  const key = `${kind} ${text}`
  const last = shown.get(key)
  clearTimeout(last?.timer)
  const toast = last?.toast ?? document.createElement('div')
  toast.className = `${styles.toast} ${styles[kind]}`
  toast.setAttribute('role', 'alert')
  toast.textContent = text
  holder.append(toast)
  const timer = window.setTimeout(() => {
    shown.delete(key)
    toast.remove()
  }, SHOWN_MS)
  shown.set(key, { toast, timer })
}
