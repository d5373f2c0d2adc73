import { ImagePlus } from 'lucide-react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { KvSpin } from '#/ui/states/KvSpin'
import { MAX_PICTURES, type useFeedbackPictures } from './useFeedbackPictures'
import styles from './FeedbackPictures.module.css'

interface Props {
  pictures: ReturnType<typeof useFeedbackPictures>
  /** They are being sent. */
  isShut: boolean
  onChoose: () => void
}

/** Three places: what is attached, what is on its way, and room for more. */
export function FeedbackPictures({ pictures, isShut, onChoose }: Props) {
  const { urls, uploading, remove } = pictures
  const places = Array.from({ length: MAX_PICTURES }, (_, index) => index)
  return (
    <>
      <h2 className={styles.label}>{`附件 (${urls.length}/${MAX_PICTURES})`}</h2>
      <div className={styles.places}>
        {places.map((place) => {
          const url = urls[place]
          if (url) {
            return (
              <div key={place} className={styles.place}>
                <img src={formatUrl(url)} alt={`attachment-${place}`} />
                <SteadyButton
                  className={styles.remove}
                  resting={isShut}
                  onClick={() => remove(place)}
                >
                  x
                </SteadyButton>
              </div>
            )
          }
          const isComing = place < urls.length + uploading
          return (
            <SteadyButton
              key={place}
              className={styles.place}
              resting={isShut || uploading > 0}
              onClick={onChoose}
            >
              {isComing ? <KvSpin size={20} /> : <ImagePlus size={20} aria-hidden />}
              <span>{isComing ? '图片上传中...' : '上传图片'}</span>
              <small>{isComing ? '请稍候' : '(最大尺寸: 100MB)'}</small>
            </SteadyButton>
          )
        })}
      </div>
      {uploading > 0 && <p className={styles.note}>正在上传图片，请勿重复点击。</p>}
    </>
  )
}
