import { useLocation, useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { joinOfficialGroupChat } from '#/data/group-chat/joinOfficialGroupChat'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { showFailure, toast } from '#/ui/feedback'

/** Takes the person into the official group and opens its room. */
export function useJoinOfficialGroupChat(locale: string) {
  const t = useTexts('personal.notificationList.groupChat', locale)
  const navigate = useNavigate()
  const { pathname } = useLocation()
  const [joining, run] = useBusy()

  /** `onBeforeJoin` clears the way: it is called before the room or the way to sign in shows. */
  const joinOfficialGroup = ({ onBeforeJoin }: { onBeforeJoin?: () => void } = {}) =>
    run(async () => {
      if (!isSignedIn(useUserStore.getState())) {
        onBeforeJoin?.()
        const { showLoginModal, showLoginPromptDrawer } = useUIStore.getState()
        // The frame of the download page has no drawer.
        return pathname.includes('/download') ? showLoginModal() : showLoginPromptDrawer()
      }
      const answer = await joinOfficialGroupChat()
      if (!answer.success) return showFailure(answer, t('unavailable'))
      if (!answer.data?.id) return toast.error(t('officialJoinUnavailable'))
      useGroupChatStore.getState().upsertMyGroup({
        ...answer.data,
        isOfficial: true,
        joinStatus: 'joined',
        membershipState: 'active',
      })
      onBeforeJoin?.()
      const group = encodeURIComponent(answer.data.id)
      void navigate(localePath(locale, `/notifications?center=groups&groupId=${group}`))
    })

  return { joining, joinOfficialGroup }
}
