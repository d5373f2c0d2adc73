/** The ads shown once when clips are opened. */
export default function MovieAdModal() {
  return null
}
