import { ChevronRight } from 'lucide-react'
import { useRef, useState } from 'react'
import { useUserStore } from '#/core/session/useUserStore'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { UserAvatar } from '#/ui/people/UserAvatar'
import { KvSpin } from '#/ui/states/KvSpin'
import { useExpiredSessionNotice } from './edit/useExpiredSessionNotice'
import { useProfileChanges, type ProfileText } from './edit/useProfileChanges'
import { useProfileEditTexts } from './edit/useProfileEditTexts'
import { RowCard } from '#/personal/RowCard'
import styles from './ProfileEditPage.module.css'

const ProfileTextDialog = lazyLayer(() => import('./edit/ProfileTextDialog'))

/** The signed-in person's name, picture and words about themselves. */
export default function ProfileEditPage() {
  const t = useProfileEditTexts()
  const user = useUserStore((session) => session.user)
  const { isSaving, isUploading, saveText, saveAvatar } = useProfileChanges()
  const [edited, edit] = useState<ProfileText | null>(null)
  const chooser = useRef<HTMLInputElement>(null)
  useExpiredSessionNotice()

  const username = user?.username || ''
  const texts = { nickname: user?.nickname || '', bio: user?.bio || user?.introduction || '' }
  const close = () => edit(null)

  const textRow = (name: ProfileText) => (
    <button type="button" className={styles.row} onClick={() => edit(name)}>
      <span className={styles.label}>{t(name)}</span>
      <span className={styles.value}>{texts[name] || '-'}</span>
      <ChevronRight size={18} aria-hidden />
    </button>
  )
  return (
    <div className={styles.page}>
      <MobilePageHeader title={t('title')} />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <RowCard>
          <div className={styles.row}>
            <span className={styles.label}>{t('username')}</span>
            <span className={styles.value}>{username || '-'}</span>
          </div>
          <button
            type="button"
            className={styles.row}
            disabled={isUploading}
            onClick={() => {
              if (!isSaving) chooser.current?.click()
            }}
          >
            <span className={styles.label}>{t('avatar')}</span>
            <span className={styles.value}>{isUploading && t('uploading')}</span>
            {isUploading ? (
              <span className={styles.picture}>
                <KvSpin size={24} />
              </span>
            ) : (
              <UserAvatar
                src={user?.avatar}
                name={texts.nickname || username}
                alt={texts.nickname || t('avatar')}
                className={styles.picture}
              />
            )}
            <ChevronRight size={18} aria-hidden />
          </button>
          <input
            ref={chooser}
            type="file"
            accept="image/*"
            hidden
            onChange={({ target }) => {
              const file = target.files?.[0]
              // The same picture can be chosen again.
              target.value = ''
              if (file) void saveAvatar(file)
            }}
          />
          {textRow('nickname')}
          {textRow('bio')}
        </RowCard>
      </div>
      <WhenFirst wanted={edited !== null} onClose={close}>
        {edited && (
          <ProfileTextDialog
            name={edited}
            text={texts[edited]}
            isSaving={isSaving}
            onSave={(text) => void saveText(edited, text, close)}
            onClose={close}
          />
        )}
      </WhenFirst>
    </div>
  )
}
