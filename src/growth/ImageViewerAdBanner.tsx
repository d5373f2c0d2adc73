/** The ads between a picture and its comments. */
export default function ImageViewerAdBanner() {
  return null
}
