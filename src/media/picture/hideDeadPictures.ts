const mark = (isDead: boolean) => (event: Event) => {
  if (event.target instanceof HTMLImageElement) event.target.toggleAttribute('data-dead', isDead)
}

/** An empty box looks better than the browser's own sign for a picture that does not load. */
export function hideDeadPictures() {
  document.addEventListener('error', mark(true), true)
  document.addEventListener('load', mark(false), true)
}
