import { localSecond } from '#/core/format/localTime'
import type { InvitationRecord } from '#/data/invitations/invitationApi'

interface RewardRule {
  title: string
  description: string
  value?: string
  unit?: string
}

export const INVITATION_REWARD_RULES: RewardRule[] = [
  {
    title: '1. 输入邀请码',
    description: '好友注册时填写邀请码，或通过邀请链接自动绑定邀请码（APP注册须手动输入）。',
  },
  {
    title: '2. 注册关联账号',
    description: '好友注册成功后，双方账号自动建立邀请关系。',
  },
  {
    title: '3. 好友使用AI工具得金币',
    description: '好友首次使用 AI 工具成功生成任意作品，邀请人获得 38 金币奖励',
    value: '+38',
    unit: '金币奖励',
  },
]

export const inviteeName = ({ invitee, inviteeID }: InvitationRecord) =>
  invitee?.nickname || invitee?.username || `用户 ${inviteeID ?? ''}`

/** "2025/3/7 09:05:00" in local time; a text that is no time as it stands. */
export function formatInvitationTime(createdAt: string | undefined): string {
  if (!createdAt) return '-'
  const time = new Date(createdAt)
  if (Number.isNaN(time.getTime())) return createdAt
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join('/')
  return `${date} ${localSecond(time)}`
}
