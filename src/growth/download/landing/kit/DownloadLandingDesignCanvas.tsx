import { createContext, useContext, type CSSProperties, type ReactNode } from 'react'
import { LandingPicture } from './LandingPicture'
import styles from './DownloadLandingDesignCanvas.module.css'

interface Design {
  /** The design's own size, in which its elements are measured. */
  canvas: { width: number; height: number }
  /** Media query under which this design is not in view; its pictures are not loaded then. */
  unseenAt?: string
}

const DesignContext = createContext<Design | null>(null)

export function useDesign(user: string): Design {
  const design = useContext(DesignContext)
  if (!design) throw new Error(`${user} must be used within DownloadLandingDesignCanvas`)
  return design
}

interface Props extends Design {
  bgSrc: string
  children: ReactNode
}

/** A design of fixed size, as large as the window allows, on a ground that fills the rest. */
export function DownloadLandingDesignCanvas({ canvas, unseenAt, bgSrc, children }: Props) {
  const style = { '--shape': canvas.width / canvas.height } as CSSProperties
  return (
    <DesignContext value={{ canvas, unseenAt }}>
      <div className={styles.area}>
        <LandingPicture src={bgSrc} className={styles.ground} />
        <div className={styles.canvas} style={style}>
          {children}
        </div>
      </div>
    </DesignContext>
  )
}
