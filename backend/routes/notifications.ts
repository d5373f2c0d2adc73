import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { iso, list, ok } from '../envelope'
import { newestFirst } from '../posts'
import { found, signedIn } from '../request'
import { t } from '../seed/texts'

export const notifications = new Hono<Api>()

const mine = (c: Call) => {
  const me = signedIn(c)
  return newestFirst(c.var.records.notifications.values()).filter((news) => news.userId === me.id)
}
const unread = (c: Call) => mine(c).filter((news) => !news.isRead)
const one = (c: Call) =>
  found(
    mine(c).find((news) => news.id === c.req.param('id')),
    'Notification',
  )

notifications.get('/notifications', (c) => {
  const { type, is_read } = c.req.query()
  const rows = mine(c).filter(
    (news) =>
      (!type || type === 'all' || news.type === type) &&
      (!is_read || String(news.isRead) === is_read),
  )
  return list(c, rows, ({ userId, relatedUserId, targetId, createdAt, ...news }) => ({
    ...news,
    userID: userId,
    relatedUserID: relatedUserId,
    targetID: targetId,
    createdAt: iso(createdAt),
  }))
})

const categories = {
  like: t('Likes | पसंद | いいね | Curtidas | Gostos | 点赞 | 按讚'),
  favorite: t('Saved | सहेजे गए | 保存 | Salvos | Guardados | 收藏 | 收藏'),
  comment: t('Comments | टिप्पणियाँ | コメント | Comentários | Comentários | 评论 | 留言'),
  reply: t('Replies | जवाब | 返信 | Respostas | Respostas | 回复 | 回覆'),
  follow: t('Followers | फ़ॉलोअर | フォロワー | Seguidores | Seguidores | 粉丝 | 粉絲'),
  ai_complete: t('Creations | रचनाएँ | 生成 | Criações | Criações | 创作 | 創作'),
  system: t('News | समाचार | お知らせ | Novidades | Novidades | 通知 | 通知'),
}

notifications.get('/notifications/categories', (c) => {
  const waiting = unread(c)
  return ok(
    c,
    Object.entries(categories).map(([type, name]) => ({
      type,
      name,
      unreadCount: waiting.filter((news) => news.type === type).length,
    })),
  )
})

notifications.get('/notifications/unread-count', (c) => ok(c, { unreadCount: unread(c).length }))

notifications.put('/notifications/read-all', (c) => {
  const type = c.req.query('type')
  for (const news of unread(c)) if (!type || news.type === type) news.isRead = true
  return ok(c)
})

notifications.put('/notifications/:id/read', (c) => {
  one(c).isRead = true
  return ok(c)
})

notifications.delete('/notifications/:id', (c) => {
  c.var.records.notifications.delete(one(c).id)
  return ok(c)
})
