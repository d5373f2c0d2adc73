import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './ProcessingOverlay.module.css'

/** Covers the page while an order is placed and the payment page opens. */
export const ProcessingOverlay = ({ text }: { text: string }) => (
  <KvModal visible style={{ backdropFilter: 'blur(2px)' }}>
    <div className={styles.processing} role="status" aria-busy aria-label={text}>
      <KvSpin size={32} />
      {text}
    </div>
  </KvModal>
)
