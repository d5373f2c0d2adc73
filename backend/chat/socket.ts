import type { ServerType } from '@hono/node-server'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import type { Records } from '../records'
import { userOfToken } from '../sessions'
import type { ChatLine } from './lines'

const path = '/api/chat-groups/ws'

/** The line on which group messages reach the client; it only ever sends. */
export function listenForChat(server: ServerType, current: () => Records) {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    const origin = `http://${request.headers.host}`
    if (!URL.canParse(request.url ?? '', origin)) return socket.destroy()
    const url = new URL(request.url ?? '', origin)
    if (url.pathname !== path) return socket.destroy()
    const records = current()
    const token = url.searchParams.get('token') ?? ''
    const me = userOfToken(records, token)
    sockets.handleUpgrade(request, socket, head, (open) => {
      if (!me) return open.close(1008, 'Please sign in')
      const line: ChatLine = {
        token,
        sight: { req: { url: url.origin }, var: { records, me } },
        send: (text) => open.send(text),
        close: () => open.close(1008, 'Please sign in'),
      }
      records.chatLines.add(line)
      open.on('close', () => records.chatLines.delete(line))
    })
  })
  /** As a tunnel does it: without a word. */
  const cut = () => {
    for (const open of sockets.clients) open.terminate()
  }
  return {
    cut,
    close() {
      cut()
      sockets.close()
    },
  }
}
