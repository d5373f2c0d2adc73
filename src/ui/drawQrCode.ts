import { toDataURL } from 'qrcode'

/** In a file of its own, since only such a one can be asked for again. */
export default toDataURL
