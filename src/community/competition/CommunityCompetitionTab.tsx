import { ScreenState } from '#/ui/states/ScreenState'

export default function CommunityCompetitionTab({ locale }: { locale: string }) {
  return <ScreenState is="empty" locale={locale} />
}
