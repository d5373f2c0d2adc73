import type { Records } from '../records'

/** The platform's own group, which everybody may join. */
export function seedGroups({ chatGroups, users }: Records) {
  const people = [...users.keys()].slice(1)
  chatGroups.set('501', {
    id: '501',
    name: 'MIVO AI',
    isOfficial: true,
    memberIds: new Set(people),
  })
}
