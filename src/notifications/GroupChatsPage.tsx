/*
 * Swaps its own address for that of the notification centre, with center set to groups and the
 * rest of the query kept.
 */
import { useEffect } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { CenterLoading } from './center/CenterLoading'

/** Leads to the group chats of the notification centre. */
export default function GroupChatsPage() {
  const locale = useLocale()
  const navigate = useNavigate()
  const [query] = useSearchParams()
  useEffect(() => {
    // A copy, because set would otherwise change the object that the router handed out.
    const next = new URLSearchParams(query)
    next.set('center', 'groups')
    // With replace, a step back does not land here and get sent forward again.
    void navigate(localePath(locale, `/notifications?${next}`), {
      replace: true,
      preventScrollReset: true,
    })
  }, [locale, navigate, query])
  return <CenterLoading />
}
