import { useTexts } from '#/core/language/texts'
import { UserAvatar } from '#/ui/people/UserAvatar'
import type { profileFacts } from './profileFacts'

export function ProfilePicture({
  avatar,
  nickname,
  username,
}: Pick<ReturnType<typeof profileFacts>, 'avatar' | 'nickname' | 'username'>) {
  const t = useTexts('personal.home')
  return <UserAvatar src={avatar} name={nickname || username} alt={nickname || t('userUnnamed')} />
}
