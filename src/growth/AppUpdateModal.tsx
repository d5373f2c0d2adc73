/*
 * Looks for a newer version once, when mounted, and shows it in a dialog if findAppUpdate finds
 * one and claimMention agrees. `update` holds what was found and `open` whether it is still to be
 * seen, so closing hides the dialog without asking again.
 */
import { useEffect, useState } from 'react'
import { openOutside } from '#/core/addresses/safeAddresses'
import type { AppVersionUpdate } from '#/data/apk/apkApi'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import { claimMention, findAppUpdate } from './findAppUpdate'
import styles from './AppUpdateModal.module.css'

/** Tells people in the phone app that there is a newer one. */
export default function AppUpdateModal() {
  const [update, setUpdate] = useState<AppVersionUpdate | null>(null)
  const [open, setOpen] = useState(true)

  useEffect(() => {
    let gone = false
    void findAppUpdate().then((found) => {
      // The order matters: claimMention notes the mention, so it comes last. Called after an
      // unmount, it would use up the day's mention for a dialog that nobody saw.
      if (found && !gone && claimMention(found)) setUpdate(found)
    })
    return () => {
      gone = true
    }
  }, [])

  if (!update) return null
  const { title, latestVersion, content, updateUrl, forceUpdate } = update
  const close = () => setOpen(false)
  // A forced update hands no onClose to the modal and leaves out the second button, so a press on
  // the mask has nothing to call although maskClosable is set.
  return (
    <KvModal visible={open} maskClosable onClose={forceUpdate ? undefined : close}>
      <DialogCard title={title || '发现新版本'}>
        {latestVersion && <p className={styles.version}>最新版本 v{latestVersion}</p>}
        {content && <div className={`${styles.content} overflow-y-auto`}>{content}</div>}
        <div className={styles.buttons}>
          <KvButton look="primary" onClick={() => openOutside(updateUrl)}>
            立即更新
          </KvButton>
          {!forceUpdate && <KvButton onClick={close}>稍后再说</KvButton>}
        </div>
      </DialogCard>
    </KvModal>
  )
}
