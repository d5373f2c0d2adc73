import { useRef } from 'react'
import { KvButton } from '#/ui/controls/KvButton'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { typedText } from '#/ui/controls/typedText'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { FeedbackPictures } from './FeedbackPictures'
import { MAX_DETAIL, type useFeedbackForm } from './useFeedbackForm'
import styles from './FeedbackForm.module.css'

const ScreenshotHint = lazyLayer(() => import('./ScreenshotHint'))

const types = [
  ['suggestion', '建议'],
  ['complaint', '投诉'],
] as const

export function FeedbackForm({ form }: { form: ReturnType<typeof useFeedbackForm> }) {
  const { detail, pictures, isSubmitting } = form
  const chooser = useRef<HTMLInputElement>(null)
  const choose = () => chooser.current?.click()
  return (
    <>
      <label className={styles.label} htmlFor="feedback-detail">
        问题描述 <span className={styles.required}>*</span>
      </label>
      <div className={styles.box}>
        <textarea
          id="feedback-detail"
          value={detail}
          required
          // What is being sent is wiped once it has arrived.
          readOnly={isSubmitting}
          placeholder="请描述您遇到的问题..."
          onChange={({ target }) => form.setDetail(typedText(target, detail, MAX_DETAIL))}
        />
        <span className={styles.count}>{`${detail.length}/${MAX_DETAIL}`}</span>
      </div>
      <h2 className={styles.label}>反馈类型</h2>
      <div className={styles.types}>
        {types.map(([type, label]) => (
          <SteadyButton
            key={type}
            aria-pressed={form.type === type}
            resting={isSubmitting}
            onClick={() => form.setType(type)}
          >
            {label}
          </SteadyButton>
        ))}
      </div>
      <FeedbackPictures pictures={pictures} isShut={isSubmitting} onChoose={choose} />
      <input
        ref={chooser}
        type="file"
        accept="image/*"
        multiple
        hidden
        onChange={({ target }) => {
          const files = [...(target.files ?? [])]
          // The same picture can be chosen again.
          target.value = ''
          void pictures.add(files)
        }}
      />
      <div className={styles.bar}>
        <KvButton look="primary" disabled={!form.canSubmit} onClick={form.submit}>
          {isSubmitting ? '提交中...' : '提交'}
        </KvButton>
      </div>
      <WhenFirst wanted={form.asksForPicture} onClose={form.closeHint}>
        <ScreenshotHint
          visible={form.asksForPicture}
          isSubmitting={isSubmitting}
          isUploading={pictures.uploading > 0}
          onSubmit={form.submitWithoutPicture}
          onChoose={() => {
            form.closeHint()
            choose()
          }}
          onClose={form.closeHint}
        />
      </WhenFirst>
    </>
  )
}
