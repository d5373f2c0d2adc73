import {
  BadgeCheck,
  Bell,
  CirclePlay,
  Coins,
  Copy,
  Gift,
  Headset,
  Heart,
  MessageCircle,
  Settings,
  Star,
  UserPlus,
  Zap,
  type LucideIcon,
} from 'lucide-react'
import styles from './NotificationTypeIcon.module.css'

type Look = [icon: LucideIcon, from: string, to: string]

/** Those whose shape is still clear when it is filled. */
const solid = new Set([Bell, Heart, MessageCircle, Star, Zap])

const comment: Look = [MessageCircle, '#3b82f6', '#60a5fa']

const looks: Partial<Record<string, Look>> = {
  like: [Heart, '#ec4899', '#f472b6'],
  favorite: [Star, '#f59e0b', '#fbbf24'],
  comment,
  reply: comment,
  support_reply: comment,
  video_comment: [CirclePlay, '#3b82f6', '#60a5fa'],
  ai_complete: [Zap, '#a855f7', '#c084fc'],
  recharge_success: [Coins, '#fbbf24', '#fcd34d'],
  use_same: [Copy, '#f97316', '#fb923c'],
  follow: [UserPlus, '#ec4899', '#f472b6'],
  author_update: [Bell, '#8b5cf6', '#a78bfa'],
  work_approved: [BadgeCheck, '#10b981', '#34d399'],
  checkin_success: [Gift, '#f59e0b', '#fbbf24'],
  interaction: [MessageCircle, '#ec4899', '#f472b6'],
  system: [Settings, '#a855f7', '#c084fc'],
  creator: [Headset, '#10b981', '#34d399'],
}

export function NotificationTypeIcon({ type }: { type: string }) {
  const [Icon, from, to] = looks[type] ?? [
    Bell,
    'rgba(255, 255, 255, 0.2)',
    'rgba(255, 255, 255, 0.05)',
  ]
  return (
    <span
      className={styles.disc}
      style={{ backgroundImage: `linear-gradient(135deg, ${from}, ${to})` }}
    >
      <Icon size={18} fill={solid.has(Icon) ? 'currentColor' : 'none'} aria-hidden />
    </span>
  )
}
