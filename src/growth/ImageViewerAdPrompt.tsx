/** An ad after every few pictures that people have opened. */
export default function ImageViewerAdPrompt() {
  return null
}
