import styles from './showToast.module.css'

export type ToastKind = 'success' | 'error' | 'info' | 'warning'

const SHOWN_MS = 3000
/** The same words again stay one toast: three calls can fail for one reason. */
const shown = new Map<string, { toast: HTMLElement; timer: number }>()
let holder: HTMLElement | undefined

/** Toasts are centred on what people look at: beside the sidebar, unless a viewer or dialog covers it. */
function visibleSidebarWidth() {
  const sidebar = document.querySelector('.pc-sidebar')
  if (!sidebar) return 0
  const { left, right, top, bottom } = sidebar.getBoundingClientRect()
  const onTop = document.elementFromPoint((left + right) / 2, (top + bottom) / 2)
  return sidebar.contains(onTop) ? right : 0
}

/** Plain elements that come with the page: a toast has to show on a dead line and over any crash. */
export function showToast(kind: ToastKind, text: string) {
  if (!holder?.isConnected) {
    holder = document.body.appendChild(document.createElement('div'))
    holder.className = styles.holder!
  }
  holder.style.left = `${visibleSidebarWidth()}px`

  const key = `${kind} ${text}`
  const last = shown.get(key)
  clearTimeout(last?.timer)
  const toast = last?.toast ?? document.createElement('div')
  toast.className = `${styles.toast} ${styles[kind]}`
  toast.setAttribute('role', 'alert')
  const words = document.createElement('span')
  words.className = 'clamped'
  words.textContent = text
  toast.textContent = ''
  toast.append(words)
  holder.append(toast)
  const timer = window.setTimeout(() => {
    shown.delete(key)
    toast.remove()
  }, SHOWN_MS)
  shown.set(key, { toast, timer })
}
