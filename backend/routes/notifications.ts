/*
 * Lists, counts, marks and deletes the notifications of the signed-in person. The routes go
 * through mine, directly or by way of unread and one, and mine filters the shared records by
 * owner, so somebody else's notification is neither shown nor changed. Marking sets isRead on the
 * objects that mine returns, so newestFirst must hand back the stored objects and not copies.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { list, ok } from '../envelope'
import { newestFirst } from '../community/posts'
import { found, signedIn } from '../request'
import { t } from '../seed/texts'
import { notificationView } from '../views/notification'

export const notifications = new Hono<Api>()

const mine = (c: Call) => {
  const me = signedIn(c)
  return newestFirst(c.var.records.notifications.values()).filter((news) => news.userId === me.id)
}
const unread = (c: Call) => mine(c).filter((news) => !news.isRead)
/**
 * An id of somebody else's notification looks just like an unknown one: find gives undefined for
 * both, and found refuses.
 */
const one = (c: Call) =>
  found(
    mine(c).find((news) => news.id === c.req.param('id')),
    'Notification',
  )

notifications.get('/notifications', (c) => {
  const { type, is_read } = c.req.query()
  // Query values are text, so the boolean is turned into text to compare: is_read=false keeps what
  // is unread. An absent or empty parameter filters nothing.
  const rows = mine(c).filter(
    (news) =>
      (!type || type === 'all' || news.type === type) &&
      (!is_read || String(news.isRead) === is_read),
  )
  return list(c, rows, (news) => notificationView(c, news))
})

/**
 * The keys are matched with the type of a notification, and their order is the order of the
 * answer. A notification whose type has no key here is still listed, but belongs to no category.
 */
const categories = {
  like: t('Likes | लाइक | いいね | Curtidas | Gostos | 点赞 | 按讚'),
  favorite: t('Favorites | पसंदीदा | お気に入り | Favoritos | Favoritos | 收藏 | 收藏'),
  comment: t('Comments | कमेंट | コメント | Comentários | Comentários | 评论 | 留言'),
  video_comment: t(
    'On videos | वीडियो पर | 動画へのコメント | Em vídeos | Em vídeos | 视频评论 | 影片留言',
  ),
  reply: t('Replies | जवाब | 返信 | Respostas | Respostas | 回复 | 回覆'),
  follow: t('Followers | फ़ॉलोअर | フォロワー | Seguidores | Seguidores | 粉丝 | 粉絲'),
  author_update: t(
    'New posts | नई पोस्ट | 新しい投稿 | Novos posts | Novas publicações | 新作 | 新作',
  ),
  group_invitation: t('Invitations | आमंत्रण | 招待 | Convites | Convites | 邀请 | 邀請'),
  group_application: t(
    'Join requests | अनुरोध | 参加申請 | Pedidos | Pedidos | 入群申请 | 入群申請',
  ),
  ai_complete: t('Creations | क्रिएशन | 生成 | Criações | Criações | 创作 | 創作'),
  work_approved: t('Approved | स्वीकृत | 承認 | Aprovados | Aprovados | 审核 | 審核'),
  use_same: t('Made alike | वैसा ही | 同じ設定 | Inspirados | Inspirados | 同款 | 同款'),
  interaction: t('Activity | गतिविधि | 反応 | Atividade | Atividade | 互动 | 互動'),
  creator: t('For creators | क्रिएटर | クリエイター | Criadores | Criadores | 创作者 | 創作者'),
  recharge_success: t('Coins | कॉइन | コイン | Moedas | Moedas | 充值 | 儲值'),
  checkin_success: t('Check-ins | चेक-इन | チェックイン | Check-ins | Check-ins | 签到 | 簽到'),
  sign_in: t('Reminders | रिमाइंडर | リマインダー | Lembretes | Lembretes | 提醒 | 提醒'),
  support_reply: t('Support | सहायता | サポート | Suporte | Apoio | 客服 | 客服'),
  system: t('News | समाचार | お知らせ | Novidades | Novidades | 通知 | 通知'),
}

/** Only those under which this person has something. */
notifications.get('/notifications/categories', (c) => {
  const rows = mine(c)
  return ok(
    c,
    Object.entries(categories).flatMap(([type, name]) => {
      const these = rows.filter((news) => news.type === type)
      const unreadCount = these.filter((news) => !news.isRead).length
      // flatMap swallows the empty array, so a type without notifications vanishes. Three likes,
      // all read, still give a row, with unreadCount 0.
      return these.length > 0 ? [{ type, name, unreadCount }] : []
    }),
  )
})

notifications.get('/notifications/unread-count', (c) => ok(c, { unreadCount: unread(c).length }))

notifications.put('/notifications/read-all', (c) => {
  const type = c.req.query('type')
  // unread has built its array before the loop starts, so changing isRead on the way cannot make
  // it skip an entry.
  for (const news of unread(c)) if (!type || news.type === type) news.isRead = true
  return ok(c)
})

notifications.put('/notifications/:id/read', (c) => {
  one(c).isRead = true
  return ok(c)
})

notifications.delete('/notifications/:id', (c) => {
  // The id comes from the entry that one has found, so ownership is settled before anything is
  // deleted.
  c.var.records.notifications.delete(one(c).id)
  return ok(c)
})
